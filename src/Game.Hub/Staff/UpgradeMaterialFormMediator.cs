/*
 * Shows a material and the levels to win it in. Fill sends the id to UpgradeMaterialInitCommand,
 * whose answer reaches InitData. RefreshMaterialCommand answers with the same notification after
 * changing just the count, so InitData has to cope with being run again on the same data. UsedUp
 * changes a single row without a new search.
 */
using Dialog3D;
using Engine;
using QVFW;
using Zodizi;

namespace Davo3VScene;

/// <summary>The levels in which a material for the staff's training can be won.</summary>
public sealed class UpgradeMaterialFormMediator : BaseDialogMediator<UpgradeMaterialForm>
{
    private readonly LevelScrollAdapter levels = new();
    /// <summary>
    /// The material the dialog was opened for; it must be set before the first Fill, and later
    /// fills use it again.
    /// </summary>
    private string id = "";

    public override Dictionary<string, Type> ListCommand() => new()
    {
        [Define.Notify.UpgradeMaterial_Refresh] = typeof(RefreshMaterialCommand),
    };

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.UpgradeMaterial_InitData] = told => InitData((UpgradeMaterialDetailViewData)told.Body!),
        [Define.Notify.UpgradeMaterial_RefreshLevel] = told => UsedUp((string)told.Body!),
    };

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        view.AddGridAdapter(view.ScrollView_TopToBottom, levels);
        view.AddClickEvent(view.CancelButton, Dismiss, SoundAudio3DEnum.Dialog_Close);
        id = (string)data;
        Fill();
    }

    /// <summary>At midnight levels that were used up can be played again.</summary>
    public override void OnBroadcast(int what, object? obj)
    {
        // The command works out hasCount only when it runs, so the list is built anew.
        if (what == DialogBroadcast.HourBegan)
            Fill();
    }

    private void Fill() => SendDisposableCommand<UpgradeMaterialInitCommand>(id, Define.Notify.UpgradeMaterial_InitData);

    private void InitData(UpgradeMaterialDetailViewData material)
    {
        view.topPanel.Need<Image>("item/img").Picture = material.img;
        view.topPanel.Need<Text>("item/name").Text = material.name;
        view.topPanel.Need<Text>("item/count").Text = $"当前拥有{material.count}个";
        view.topPanel.Need<Text>("bg/description").Text = material.description;
        // The list decides whether the warning shows, isDropped what it says: a material dropped
        // only by levels without three stars gets the first text.
        view.warningText.ActiveSelf = material.levelList.Count == 0;
        view.warningText.Need<Text>("Text").Text = material.isDropped
            ? "三星通关的关卡会列在这里。\n也可以去杂货铺看看有没有货。"
            : "没有关卡会掉落它。\n去杂货铺看看，或者让小货车带一些回来。";
        levels.dataList = material.levelList;
        levels.NotifyDataChanged();
    }

    private void UsedUp(string level)
    {
        // The text must have the form of LevelViewData.id, such as 2-5-1 for chapter 2, level 5,
        // map 1. A level that is not listed gives -1, and nothing is redrawn.
        if (levels.SetNoCount(level) is >= 0 and var row)
            levels.NotifyDataChanged(row);
    }
}
