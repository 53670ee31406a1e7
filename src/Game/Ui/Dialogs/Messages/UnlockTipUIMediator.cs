using Engine;
using QVFW;
using Zodizi;

namespace Dialog3D;

public sealed class UnlockTipOutput
{
    /// <summary>The tip has gone; the next one can come.</summary>
    public Action? callback_end { get; set; }

    public string description { get; set; } = "";
}

/// <summary>Announces what was unlocked, and fades out by itself.</summary>
public sealed class UnlockTipUI : BaseDialog<UnlockTipUIMediator>
{
    public Text nameText { get; set; } = null!;

    protected override void OnDialogStart()
    {
        CurrentUIType.UIForms_Type = UIFormType.Tip;
        CurrentUIType.UIForms_ShowMode = UIFormShowMode.Normal;
        CurrentUIType.UIForm_LucencyType = UIFormLucenyType.Pentrate;
    }
}

/// <summary>Names for a moment what has just been unlocked.</summary>
public sealed class UnlockTipUIMediator : BaseDialogMediator<UnlockTipUI>
{
    private const float WaitTime = 2;
    private const float DelayTime = 2;

    public override void OnRegister(object data)
    {
        enableOpenPageRequest = false;
        base.OnRegister(data);

        // It takes no touches, so the back key belongs to what lies below.
        _mWinTool.Release(this);
        var tip = (UnlockTipOutput)data;
        view.nameText.Text = Notice.SplitLevel(tip.description).Name;
        CloseDialogAsync(tip.callback_end);
    }

    /// <summary>It goes by itself, and the next tip waits for that.</summary>
    public override void Dismiss() { }

    private void CloseDialogAsync(Action? closed) => view.FadeAway(view.Object.Need("UI"), WaitTime, DelayTime, () =>
    {
        SendInstanceCommand<CloseDialogCommand>(Define.UIName.UnlockTip);
        closed?.Invoke();
    });
}
