/*
 * Checks whether the player may upload, sends the save through SharedAccount and reports the
 * result. Begin turns away guests and players without uploads left, and UploadRecord shows a
 * waiting dialog until End closes it. Only a confirmed upload is counted against the day's limit.
 */
using Engine;
using KVX;

/// <summary>Uploads the save when the player asks for it, a few times a day at most.</summary>
internal static class SaveUpload
{
    private static ResourceManager Records => ResourceManager.Instance;

    private static int UploadsLeft => ClientDefine.Constant.DAY_UPLOAD_RECORD_MAX_NUM - UploadsToday;

    /// <summary>
    /// A count from an earlier day reads as 0. The record itself is only rewritten by the next
    /// successful upload.
    /// </summary>
    private static int UploadsToday =>
        GameRule.Time.IsNewDay(Records.PlayerData!.upLoadRecordTimestamp) ? 0 : Records.PlayerData.upLoadRecordCount;

    /// <param name="canvas">The canvas on which the result is shown.</param>
    public static void Begin(SceneObject canvas)
    {
        if (Records.UserData!.login_type == 0)
            ToastAnimTool2.ShowTip(canvas, "游客无法上传存档，请先绑定QQ或微信");
        else if (UploadsLeft < 1)
            ToastAnimTool2.ShowTip(canvas, "今日上传存档次数已满");
        else
            UploadRecord(canvas);
    }

    private static void UploadRecord(SceneObject canvas)
    {
        var waiting = DialogManager.Instance.ShowWaitingDialog2();
        bool isEmpty = SharedAccount.UploadNext(
            HttpEntity.Regular.Instance.NonceString, reply => End(JsonText.ReadTree(reply)?["STE"]?.AsText() == "OK"), _ => End(false));
        // An empty upload ends as a failure at once, which also closes the waiting dialog.
        if (isEmpty)
            End(false);

        void End(bool isKept)
        {
            waiting.Dismiss();
            // The upload is counted even if the canvas has gone meanwhile. Only the tip is left
            // out then.
            if (isKept)
                Count(canvas.Alive());
            else
                ResqusetTool.PopupUnsteadyMessage(ResqusetTool.UnsteadyWindow.Tip);
        }
    }

    private static void Count(SceneObject? canvas)
    {
        var player = Records.PlayerData!;
        // Must come before the new stamp is stored. With 3 uploads yesterday this gives 0 + 1 = 1;
        // with the stamp set first, yesterday's 3 would count as today's and give 4.
        player.upLoadRecordCount = UploadsToday + 1;
        player.upLoadRecordTimestamp = GameRule.Time.currentStamp;
        Records.SavePlayerData();
        if (canvas != null)
            ToastAnimTool2.ShowTip2(canvas, $"上传存档成功\n今日还能手动上传{UploadsLeft}次");
    }
}
