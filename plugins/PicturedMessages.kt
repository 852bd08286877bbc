package com.drelm.quoxlen.push

import android.app.Notification.BigPictureStyle
import android.app.Notification.Builder
import android.app.NotificationManager
import android.content.Context
import android.net.Uri
import expo.modules.notifications.notifications.model.Notification
import expo.modules.notifications.notifications.model.NotificationBehaviorRecord
import expo.modules.notifications.notifications.presentation.builders.downloadImage
import expo.modules.notifications.service.NotificationsService
import expo.modules.notifications.service.delegates.ExpoPresentationDelegate
import expo.modules.notifications.service.interfaces.PresentationDelegate
import kotlinx.coroutines.CoroutineScope
import kotlinx.coroutines.Dispatchers
import kotlinx.coroutines.launch
import kotlinx.coroutines.runBlocking
import kotlinx.coroutines.withTimeoutOrNull

/** Shows push messages as the notification library does, and then adds the picture, which that leaves out. */
class PicturedMessages : NotificationsService() {
  override fun getPresentationDelegate(context: Context): PresentationDelegate =
    object : ExpoPresentationDelegate(context) {
      override fun presentNotification(notification: Notification, behavior: NotificationBehaviorRecord?) {
        super.presentNotification(notification, behavior)
        val request = notification.notificationRequest
        val address = request.content.body?.optString("image").orEmpty()
        if (!address.startsWith("https://")) return
        val adding = CoroutineScope(Dispatchers.IO).launch {
          runCatching { addPicture(context, request.identifier, Uri.parse(address)) }
        }
        // Android may stop a closed app as soon as this returns. But the next message, and on older phones a tap on
        // this one, wait for it.
        runBlocking { withTimeoutOrNull(3000) { adding.join() } }
      }
    }
}

private suspend fun addPicture(context: Context, identifier: String, address: Uri) {
  val picture = downloadImage(address) ?: return
  val manager = context.getSystemService(NotificationManager::class.java)
  // The client may have opened or removed the message meanwhile.
  val shown = manager.activeNotifications.find { it.tag == identifier } ?: return
  val pictured = Builder.recoverBuilder(context, shown.notification)
    .setStyle(BigPictureStyle().bigPicture(picture))
    .setOnlyAlertOnce(true)
  manager.notify(shown.tag, shown.id, pictured.build())
}
