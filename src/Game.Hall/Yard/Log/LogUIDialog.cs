using Engine;
using QVFW;
using static KVX.ResourceManager;

namespace Review
{
    /// <summary>Lists what has happened in the yard, the latest first. Opening it marks everything as read.</summary>
    public sealed class LogUIDialog : Zodizi.BaseDialog
    {
        protected override void OnDialogAwake() => AddClick_Close("btn_close");

        protected override void OnDialogStart()
        {
            var log = Instance.CatLogData!;
            var entries = log.logList = [.. log.logList.OrderByDescending(entry => Cell.Long(entry.timestamp))];
            // Despite its name the field is 1 for new entries, and 0 for those that were read. Saves have it so.
            entries.ForEach(entry => entry.isRead = 0);
            Instance.SaveCatLogData();
            Object.Need("empty").ActiveSelf = entries.Count == 0;
            Object.Need<ListView>("logPanel").Show(entries.Count, row => row.Get<LogItemController>()!.InitData(entries[row.Index]));
        }
    }
}

public static class LogUIDialogEntry
{
    extension(DialogManager dialogs)
    {
        public Review.LogUIDialog ShowLogUIDialog() => dialogs._NewDialog<Review.LogUIDialog>("Prefabs/Yard/Log/LogUI");
    }
}
