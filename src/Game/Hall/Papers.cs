using System.Numerics;
using System.Text.RegularExpressions;
using Engine;
using KVX;
using QVFW;

/// <summary>Name and identity card, as a player types them. Nothing of them is kept but whether their owner is grown up.</summary>
internal static class Papers
{
    private const int LongestName = 40;
    private const int GrownUp = 18;

    public static bool AreWellFormed(string name, string card) =>
        InputFieldLength.GetFilterLengthInput(name, LongestName, (int)InputFieldLength.SplitType.GB) == name
        && Regex.IsMatch(name, InputFieldExtend.REGEX_Name)
        && Function.IdCard.IsMatchRule(card);

    /// <summary>The papers are in order.</summary>
    public static void Accept(string card)
    {
        var user = ProxyCollection.userProxy.data!;
        (user.isIDValidated, user.isAdult) = (true, Function.IdCard.GetAge(card, KVX.Rule.Time.currentTime) >= GrownUp);
        CertificationTool.TakeCertification();
    }

    /// <summary>Something is wrong with them: a hint pops up and goes again by itself.</summary>
    public static void PopHint(Component owner, SceneObject hint)
    {
        const float stay = 2, going = 0.4f;
        if (hint.ActiveSelf) return;
        (hint.ActiveSelf, hint.LocalScale) = (true, Vector3.Zero);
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
