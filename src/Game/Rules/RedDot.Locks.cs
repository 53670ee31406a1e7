using Davo3VScene;
using Engine;
using Gloabal;
using QVFW;

namespace KVX.Rule;

/// <summary>Shows which entrances are closed, and why.</summary>
public static partial class RedDot
{
    private const string Dot = "reddot";
    private const string OwnLock = "lock";
    private const string Markers = "Prefabs/Common/";

    /// <summary>Entrances that the main screen hides until they open, where others show a lock.</summary>
    private static readonly HashSet<UnlockEntranceType> mainUIFunction =
    [
        UnlockEntranceType.SwitchShop, UnlockEntranceType.Delivery, UnlockEntranceType.SweetDesign, UnlockEntranceType.StallMatch,
        UnlockEntranceType.GradeMatch,
        UnlockEntranceType.Competition, UnlockEntranceType.Challenge, UnlockEntranceType.Ranking, UnlockEntranceType.Union,
        UnlockEntranceType.Treasure, UnlockEntranceType.RMBGift, UnlockEntranceType.RMBShop, UnlockEntranceType.VIPCard,
    ];

    private static readonly Dictionary<ActivityType, string> markers = new()
    {
        [ActivityType.LevelNotEnough] = "lock_unreachLevel",
        [ActivityType.Before] = "lock_activityUnopened",
        [ActivityType.After] = "lock_activityExpire",
    };

    private static readonly UnlockEntranceType[] activityEntrances =
    [
        UnlockEntranceType.Union, UnlockEntranceType.Sign, UnlockEntranceType.CatLuck, UnlockEntranceType.Consumption,
        UnlockEntranceType.OpenActivity, UnlockEntranceType.DailyTaskDesign,
    ];

    /// <summary>Shows or hides a dot. It stays hidden on an entrance with a lock.</summary>
    public static void ShowReddot(SceneObject? dot, bool show)
    {
        if (dot != null)
        {
            bool isMarked = dot.Parent?.Children.Any(child => child.ActiveSelf && markers.ContainsValue(child.Name)) ?? false;
            dot.ActiveSelf = show && !isMarked;
        }
    }

    public static void CheckFunctionState(Button? button, UnlockEntranceType entrance) => CheckFunctionState(button?.Object, entrance);

    /// <summary>Shows an entrance open or closed, and returns whether it is open.</summary>
    public static bool CheckFunctionState(SceneObject? entrance, UnlockEntranceType type)
    {
        if (entrance == null)
            return false;

        bool isOpen = CheckDot.IsOpen(type);
        if (mainUIFunction.Contains(type) && IsOnMainScreen(entrance))
        {
            entrance.ActiveSelf = isOpen;
        }
        else
        {
            ShowLock(entrance, isOpen, isOpen ? ActivityType.Active : ActivityType.LevelNotEnough);
            WriteLevel(entrance, ShopUnlock.GetEntranceLevel(type));
        }

        HideDot(entrance, !isOpen);
        return isOpen;
    }

    /// <inheritdoc cref="CheckFunctionState(SceneObject?, UnlockEntranceType)"/>
    public static bool CheckFunctionState(SceneObject? entrance, ActivityType state)
    {
        if (entrance == null)
            return false;

        bool isOpen = state > ActivityType.None;
        ShowLock(entrance, isOpen, state);
        HideDot(entrance, !isOpen);
        return isOpen;
    }

    /// <inheritdoc cref="CheckFunctionState(SceneObject?, UnlockEntranceType)"/>
    public static bool CheckFunctionState(SceneObject? entrance, LockKey key)
    {
        bool isOpen = key.IsEntrance ? CheckFunctionState(entrance, key.Entrance) : CheckFunctionState(entrance, key.State);
        if (entrance != null)
        {
            WriteLevel(entrance, key.ShopLevel);
            TellBeginning(entrance, key.BeginsAt);
        }

        return isOpen;
    }

    /// <summary>The button of all activities is open when one of them is. The questionnaire alone decides when there is no other.</summary>
    public static void CheckActivityGroupFunctionState(Button? button)
    {
        if (button?.Object is not { } group)
            return;

        bool isAnyTimed = TreviFountainRule.GetActivityType() != (int)ActivityType.LevelNotEnough
            || ProxyCollection.loveActivityProxy.GetActivityType() != ActivityType.LevelNotEnough
            || ProxyCollection.wheelActivityProxy.GetActivityType() != ActivityType.LevelNotEnough;
        bool isOpen = isAnyTimed || activityEntrances.Any(CheckDot.IsOpen) || CheckDot.IsOpen(UnlockEntranceType.Questionnaire);
        SetMarker(group, isOpen ? ActivityType.Active : ActivityType.LevelNotEnough);
        WriteLevel(group, activityEntrances.Min(ShopUnlock.GetEntranceLevel));
        HideDot(group, !isOpen);
    }

    private static bool IsOnMainScreen(SceneObject entrance)
    {
        for (var above = entrance.Parent; above != null; above = above.Parent)
        {
            if (above.Tag == "lock_main")
                return true;
        }

        return false;
    }

    /// <summary>Buttons with a lock of their own need no marker.</summary>
    private static void ShowLock(SceneObject entrance, bool isOpen, ActivityType state)
    {
        if (entrance.Find(OwnLock) is { } own)
            own.ActiveSelf = !isOpen;
        else
            SetMarker(entrance, state);
    }

    private static void HideDot(SceneObject entrance, bool isClosed)
    {
        if (isClosed && entrance.Find(Dot) is { } dot)
            dot.ActiveSelf = false;
    }

    private static void SetMarker(SceneObject entrance, ActivityType state)
    {
        foreach (string name in markers.Values)
        {
            if (entrance.Find(name) is { } other)
                other.ActiveSelf = false;
        }

        if (!markers.TryGetValue(state, out string? wanted)
            || (entrance.Find(wanted) ?? MakeMarker(entrance, state, wanted)) is not { } marker)
        {
            return;
        }

        marker.ActiveSelf = true;
        SelfFunction.AddClickListener(marker.Get<Button>(), () => PopuInitDataCommand.ShowLocked(MessageOf(state)));
    }

    /// <summary>Lets a padlock tell the level that opens it. Some have room for it beside the lock, too.</summary>
    private static void WriteLevel(SceneObject entrance, int level)
    {
        if (entrance.Find(markers[ActivityType.LevelNotEnough]) is not { } padlock)
            return;

        padlock.Find("picture/level")?.Get<Text>()?.Text = level.ToString();
        if (ShopUnlock.IsReachable(level))
        {
            SelfFunction.AddClickListener(padlock.Get<Button>(),
                () => PopuInitDataCommand.ShowLocked($"{MessageOf(ActivityType.LevelNotEnough)}\n店铺升到{level}级，这里就会开放"));
        }
    }

    private static void TellBeginning(SceneObject entrance, long beginsAt)
    {
        if (beginsAt <= Time.current || entrance.Find(markers[ActivityType.Before]) is not { } marker)
            return;

        var day = TimeUtil.GetTime(beginsAt);
        SelfFunction.AddClickListener(marker.Get<Button>(),
            () => PopuInitDataCommand.ShowLocked($"{MessageOf(ActivityType.Before)}\n{day.Month}月{day.Day}日开始"));
    }

    private static SceneObject? MakeMarker(SceneObject entrance, ActivityType state, string name)
    {
        string template = TemplateFor(entrance.Parent?.Tag, state);
        if (template.Length == 0 || GameFactory.GetAssetFactory().LoadPrefabResource(Markers, template) is not { } marker)
            return null;

        marker.Name = name;
        marker.SetParent(entrance, keepPlace: false);
        marker.MakeRect().Stretch();
        marker.LocalScale = System.Numerics.Vector3.One;
        return marker;
    }

    private static string TemplateFor(string? tag, ActivityType state) => tag switch
    {
        "lock_main" or "lock_main_box_panel" => "lock1",
        "lock_main_bottom_panel" or "lock_main_bottom_panel_multi" => "lock4",
        "lock_food_menu" => "lock2",
        "lock_activity" => state == ActivityType.LevelNotEnough ? "lock3" : "expire3",
        _ => "",
    };

    private static string MessageOf(ActivityType state) => state switch
    {
        ActivityType.LevelNotEnough => "哎呀呀，您的等级太低了\n无法进入，快去升级店铺吧！",
        ActivityType.Before => "活动未开启，敬请期待",
        _ => "活动已结束啦，下次再参与吧",
    };
}
