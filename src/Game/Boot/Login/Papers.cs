using System.Numerics;
using System.Text.RegularExpressions;
using Engine;
using Gloabal;
using KVX;
using Modules;

/// <summary>Name and identity card, as a player types them. Nothing of them is kept but whether their owner is grown up.</summary>
public static class Papers
{
    private const int LongestName = 40;
    private const int GrownUp = 18;

    /// <summary>What the server says of papers.</summary>
    private const int Refused = 0, Accepted = 1, TooManyFailures = 2;

    private static ResqusetTool Server => ResqusetTool.Instance;
    private static ResourceManager Records => ResourceManager.Instance;
    private static PopupManager Popups => PopupManager.Instance;
    private static UserProxy User => ProxyCollection.userProxy;
    private static IHall Hall => IHall.Instance;

    public static bool AreWellFormed(string name, string card)
    {
        if (name.Length == 0 || card.Length == 0)
            return false;

        string? fault = FindFault(name, card);
        if (fault == null)
            return true;

        Engine.Log.Info(fault);
        return false;
    }

    private static string? FindFault(string name, string card)
    {
        if (InputFieldLength.GetFilterLengthInput(name, LongestName, (int)InputFieldLength.SplitType.GB) != name)
            return "certification name length error:" + name.Length;
        if (!Regex.IsMatch(name, InputFieldExtend.REGEX_Name))
            return "certification name Regex error";

        return Function.IdCard.IsMatchRule(card) ? null : "certification id match error";
    }

    /// <summary>Lets the server look at them. After too many failures it refuses to, and a message says so.</summary>
    public static void Verify(string name, string card, Action accepted, Action rejected) =>
        Server.RequestIdCardCertification(name, card, result =>
        {
            Records.UserData?.certificationWaitCount += 1;
            switch (result)
            {
                case Refused:
                    rejected();
                    break;
                case Accepted:
                    Accept(card);
                    accepted();
                    break;
                case TooManyFailures:
                    Popups.PopupMessageDialog("认证失败次数过多，请稍后再试。", PopupManager.PopupMessageType.Ok);
                    break;
            }
        });

    /// <summary>Marks the player's identity as verified.</summary>
    public static void Accept(string card)
    {
        var user = User.data;
        bool isFirst = !user.isIDValidated;
        user.isIDValidated = true;
        user.isAdult = Function.IdCard.GetAge(card, KVX.Rule.Time.currentTime) >= GrownUp;
        Hall.TakeCertification(isFirst);
    }

    /// <summary>Something is wrong with them: a hint pops up and goes again by itself.</summary>
    public static void PopHint(Component owner, SceneObject hint)
    {
        const float stay = 2, going = 0.4f;
        if (hint.ActiveSelf)
            return;

        hint.ActiveSelf = true;
        hint.LocalScale = Vector3.Zero;
        hint.ScaleTo(1, going).Ease(Ease.OutBack);
        hint.FadeTo(1, 0.3f);
        owner.After(stay, () =>
        {
            hint.ScaleTo(0, going).Ease(Ease.OutExpo);
            hint.FadeTo(0, 0.3f).Ease(Ease.OutExpo);
        });
        owner.After(stay + going, () => hint.ActiveSelf = false);
    }
}
