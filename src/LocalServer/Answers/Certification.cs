/*
 * Lets a card decide whether a player is a minor: a passed check stores IsMinor with the player
 * and saves it, and the second request reads it back as 1 or 0.
 */
using KVX;

namespace LocalServer.Answers;

/// <summary>Checks identity cards by their own check digit. Of a card only remains whether its owner is of age.</summary>
internal sealed class Certification : Feature
{
    private const int MostFailures = 5;

    private readonly Dictionary<int, int> failures = [];

    public Certification(Back back) : base(back)
    {
        OnState("index/Idcard/yanzheng.html", ask => Check(ask));
        OnState("index/Friends/agelimit.html", ask => Back.Players.Get(ask.Player).IsMinor ? 1 : 0);
    }

    private int Check(Ask ask)
    {
        string card = ask.Text("cardid");
        // Five failed checks get 0 each. From then on the answer is 2 before the card is looked
        // at, even for a valid one, as a success doesn't lower the count.
        if (failures.GetValueOrDefault(ask.Player) >= MostFailures)
            return 2;

        if (ask.Text("noncestr") != Back.Settings.SignCard(card) || !Function.IdCard.IsMatchRule(card) || ask.Text("name").Length < 2)
        {
            failures[ask.Player] = failures.GetValueOrDefault(ask.Player) + 1;
            return 0;
        }

        Back.Players.Get(ask.Player).IsMinor = Function.IdCard.GetAge(card, Back.Date.DateTime) < 18;
        Back.Players.Save();
        return 1;
    }
}
