using Engine;
using Gloabal;
using QVFW;
using static LevelScene.ProConst.Notify;
using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

public class LevelItemData : ChapterLevel
{
    public string levelTitle = "";
    public Picture? boxIcon;
}

/// <summary>A chapter as the older, scrolling list shows it.</summary>
public class LevelListData
{
    public int bigLevel;
    public string title = "";
    public List<LevelItemData> itemDatas = [];
    public int owenStar;
    public GetStarRewardState reward10State = GetStarRewardState.Unlock;
    public GetStarRewardState reward20State = GetStarRewardState.Unlock;
    public GetStarRewardState reward30State = GetStarRewardState.Unlock;
    public Picture? openStarSprite;
    public Picture? closeStarSprite;

    public ref GetStarRewardState StateOf(RewardStarType box) => ref box.Pick(ref reward10State, ref reward20State, ref reward30State);
}

public sealed class LevelListDataProxy() : BaseDataProxy(NAME, new LevelListData())
{
    public new const string NAME = nameof(LevelListDataProxy);

    public LevelListData LevelList_Data => (LevelListData)Data!;

    public void UpdateLevelData(LevelListData data)
    {
        Data = data;
        SendNotification(COMMAND_ShowLevelList, data);
    }

    public void UpdateLevelData(int smallLevel, ChallengeState state, int starCount)
    {
        var data = LevelList_Data;
        data.owenStar += ChapterProgress.Apply(data.itemDatas, smallLevel, state, starCount).Stars;
        Array.ForEach(StarBoxes.All, box => data.StateOf(box) = box.StateAt(data.owenStar, data.StateOf(box)));
        UpdateLevelData(data);
    }

    public void UpdateStarRewardState(RewardStarType type, GetStarRewardState state)
    {
        if (Enum.IsDefined(type)) LevelList_Data.StateOf(type) = state;
        SendNotification(COMMAND_ShowLevelList, Data, COMMAND_OpenStarBox);
    }
}

/// <summary>Opens the scrolling list. A scene that wants it registers this as "ShowLevelList", and its proxy.</summary>
public sealed class ShowLevelListCommand : LevelCommand
{
    protected override void Run(INotification notification)
    {
        int chapter = (int)notification.Body!, map = LevelProxies.Selected.mapLv;
        LevelProxies.Selection.UpdateSelectBigLv(chapter);
        var main = LevelProxies.Need<LevelMainDataProxy>();
        if (main.GetBigLevelState(chapter) == BigLevelState.Lock)
        {
            ShowTip("哎呀呀，店铺等级不够了\r\n无法解锁新关卡，快去提升店铺等级吧", LineEnum.MultiLine, 2);
            return;
        }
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
        LevelProxies.Need<LevelListDataProxy>().UpdateLevelData(data);
    }
}
