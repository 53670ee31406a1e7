using Engine;
using KVX;
using Zodizi;
using static Definition.Store;

namespace Review;

/// <summary>A banner above all popups that lets taps through and fades by itself.</summary>
public abstract class ReachNotice : Zodizi.BaseDialog
{
    /// <summary>The seconds until it fades.</summary>
    public float waitTime { get; set; } = 2;

    /// <summary>The seconds that it takes to fade.</summary>
    public float delayTime { get; set; } = 2;

    /// <summary>Without a record nothing is shown, but the callback for the end of the notice still runs.</summary>
    public void InitData(AchievementOutput? data)
    {
        Object.GetOrAdd<Group>().Alpha = data == null ? 0 : 1;
        if (data != null)
            Show(data);
    }

    protected virtual void Show(AchievementOutput data)
    {
        Object.Write("namePanel/name", Notice.SplitLevel(data.name).Name);
        if (ResourceManager.GameStore.LoadAchieveTypePicture(IconOf(data)) is { } icon)
            Object.Draw("achieveBg/Image", icon);
    }

    protected virtual int IconOf(AchievementOutput data) => (int)data.type;

    protected override void OnDialogAwake() => DisableEsc();

    protected override void OnDialogStart() => this.FadeAway(Object, waitTime, delayTime, Dismiss);
}
