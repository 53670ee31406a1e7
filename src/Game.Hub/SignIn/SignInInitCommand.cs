using Gloabal;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

public sealed class SignInViewDataProxy : ViewDataProxy<SignInViewData>
{
    public void UpdateSignInViewData(SignInViewData shown, string notification) => Show(shown, notification);
}

/// <summary>Sends all rewards of the calendar, with their states, to its dialog.</summary>
public sealed class SignInInitCommand : LoggedCommand
{
    private OwnedSignInDataProxy SignIn => Facade.InstanceProxy<OwnedSignInDataProxy>();
    private SignInSourceDataProxy SignInTable => Facade.InstanceProxy<SignInSourceDataProxy>();

    protected override void Run(INotification notification)
    {
        // This call unlocks the rewards of the days that have been counted since the last one.
        CheckDot.CountSignInDay();
        var owned = SignIn.data;
        var shown = new SignInViewData();
        foreach (var (i, (row, status)) in SignInTable.datas.Zip(owned.statusList).Index())
        {
            shown.signInList.Add(SignInViewInfo.Of(i + 1, row.type, row.reward, status, isSpecail: false));
            if (row.specialtype != 0)
            {
                shown.signInSpecialList.Add(SignInViewInfo.Of(i + 1, row.specialtype, row.specialReward,
                    owned.specialStatusList.ElementAtOrDefault(shown.signInSpecialList.Count), isSpecail: true));
            }
        }

        Facade.InstanceProxy<SignInViewDataProxy>().UpdateSignInViewData(shown, Define.Notify.SignIn_InitData);
    }
}
