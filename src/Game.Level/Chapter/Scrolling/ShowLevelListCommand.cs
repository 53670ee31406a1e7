/*
 * Opens the chapter whose number is the notification's body, on the selected map, or tells the
 * player that the shop's level is too low. It binds the chapter's archive, marks the chapter
 * unlocked, gathers levels, stars and box states, and shows the form. LevelListDataProxy then
 * takes the data, and its notification fills the form.
 */
using Engine;
using Gloabal;
using static LevelScene.ProConst.Notify;
using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

/// <summary>Opens the scrolling list. A scene that wants it registers this as "ShowLevelList", and its proxy.</summary>
public sealed class ShowLevelListCommand : LevelCommand
{
    protected override void Run(INotification notification)
    {
        int chapter = (int)notification.Body!, map = LevelProxies.Selected.mapLv;
        // The choice is stored even when the chapter turns out to be locked.
        LevelProxies.Selection.UpdateSelectBigLv(chapter);
        var main = LevelProxies.Need<LevelMainDataProxy>();
        if (main.GetBigLevelState(chapter) == BigLevelState.Lock)
        {
            ShowTip("哎呀呀，店铺等级不够了\r\n无法解锁新关卡，快去提升店铺等级吧", LineEnum.MultiLine, 2);
            return;
        }

        // GetAllStar and Levels below read the archive of the bound chapter, so the binding comes
        // first.
        LevelProxies.BindChapter(map, chapter);
        LevelProxies.MapArchive.UpdateLastPlayMap(map);
        LevelProxies.MapArchive.UpdateBigLevel(map, chapter, BigLevelState.Unlock);
        main.UpdateBigLevelState(chapter, BigLevelState.Unlock);

        var data = new LevelListData
        {
            bigLevel = chapter,
            title = main.GetBigLevelTitle(chapter),
            owenStar = LevelProxies.ChapterArchive.GetAllStar(),
            itemDatas = ChapterProgress.Levels(map, chapter, row => new LevelItemData { levelTitle = $" {row.smallLevelName} " }),
            openStarSprite = World.Current.Pictures.Find(@"LevelScene\Textures\BoxOpen"),
            closeStarSprite = World.Current.Pictures.Find(@"LevelScene\Textures\BoxClose"),
        };
        Array.ForEach(StarBoxes.All, box => data.StateOf(box) = LevelProxies.MapArchive.GetBoxState(map, chapter, box));
        Forms.ShowUIForms(ProConst.UIForm.LEVELLIST_FROMS);
        SendCommand(COMMAND_ShowNavi, ProConst.UIForm.LEVELLIST_FROMS, COMMAND_AddNaviForm);
        // Comes after the form is shown, since the form's own mediator is what draws this data.
        LevelProxies.Need<LevelListDataProxy>().UpdateLevelData(data);
    }
}
