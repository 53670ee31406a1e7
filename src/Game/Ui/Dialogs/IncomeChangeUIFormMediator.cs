using QVFW;
using Zodizi;

namespace Gloabal;

/// <summary>Shows for a moment how the cafe's income has changed.</summary>
public sealed class IncomeChangeUIFormMediator : BaseDialogMediator<IncomeChangeUIForm>
{
    private const int SecondsPerMinute = 60;

    public override void OnRegister(object data)
    {
        base.OnRegister(data);

        // It takes no touches, so the back key belongs to what lies below.
        _mWinTool.Release(this);
        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.IncomeChange);
        PlayProfitup((Davo3VScene.OwnedIncomeRecordData)data);
    }

    /// <summary>Does nothing, as the form closes by itself.</summary>
    public override void Dismiss() { }

    /// <summary>Incomes are stored per second and shown per minute.</summary>
    public void PlayProfitup(Davo3VScene.OwnedIncomeRecordData income) => view.profitup.Play(
        income.newValue * SecondsPerMinute, (income.newValue - income.oldValue) * SecondsPerMinute, income.type, 0);
}
