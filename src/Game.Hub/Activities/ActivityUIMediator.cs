using Engine;
using KVX.Rule;
using QVFW;
using Zodizi;
using static KVX.Rule.RedDot;

namespace Dialog3D;

/// <summary>The list of all activities. Those that are closed carry a lock.</summary>
public sealed class ActivityUIMediator : BaseDialogMediator<ActivityUI>
{
    private readonly DesktopPlace[] places = [.. Activity.NameDic.Keys.Where(Activity.IsListed)];

    /// <summary>The cafe goes on below, and may complete a task.</summary>
    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Gloabal.ProConst.Notify.Notify_UpdateTaskTip] = _ => view.entrances.Refresh(),
    };

    public override void OnRegister()
    {
        base.OnRegister();
        view.AddClickEvent(view.btn_close, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.entrances.Show(places.Length, row => Fill(row.Object.Children[0], places[row.Index]));
    }

    public override void OnBroadcast(int what, object? obj)
    {
        if (what is DialogBroadcast.DialogClosed or DialogBroadcast.HourBegan)
            view.entrances.Refresh();
    }

    private void Fill(SceneObject entrance, DesktopPlace place)
    {
        // Guides find an entrance by this name.
        entrance.Name = $"{place}";
        entrance.Need<Image>("icon").Source = Activity.IconPath + place;
        entrance.Need<Text>("name").Text = Activity.NameDic[place];
        SelfFunction.AddClickListener(entrance.Get<Button>(), () => Activity.ShowDialog(place));
        bool isOpen = CheckFunctionState(entrance, Activity.UnlockStateDic[place]());
        var dot = entrance.Need("reddot");
        ShowReddot(dot, isOpen && CalculateChildReddot(place));
        dot.Need("first").ActiveSelf = place == Array.Find(places, Calls);
    }

    private static bool Calls(DesktopPlace place) => Activity.UnlockStateDic[place]().IsOpen && CalculateChildReddot(place);
}
