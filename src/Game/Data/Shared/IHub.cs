using Dialog3D;
using Engine;
using Gloabal;

namespace Modules;

/// <summary>What the shared code needs of the hub, which is an assembly above it.</summary>
public interface IHub
{
    static IHub Instance { get; } = GameModule.All.OfType<IHub>().Single();

    /// <summary>The object of the hub's scene that holds the cafe.</summary>
    SceneObject Store { get; }

    /// <summary>Small steps that prepare people, cats, furniture and interface, before the hub opens with a shop.</summary>
    IEnumerable<Action> StepsBeforeOpening(ShopType shop);

    /// <summary>The templates of those who come when the player opens another shop.</summary>
    IEnumerable<string> PeopleOfOtherShops { get; }

    /// <summary>The player has used leaflets, which call guests.</summary>
    void UseFlyers();

    /// <summary>
    /// Shows what the shop has earned in the hours for which the player has just used nap tickets. Elsewhere, as in a small game, nothing
    /// is shown, as the player has the money already.
    /// </summary>
    void ShowNap(int hours);

    /// <summary>Closes the panel with which the player places furniture. What was only tried out is taken back.</summary>
    void EndPutting();

    /// <summary>Whether the hub shows how much the player has of this money.</summary>
    bool HasCounter(MoneyType money);

    /// <summary>Lets money fly to its counter.</summary>
    void FlyMoney(FlyMoneyInfo flight);

    /// <summary>Starts a guide if it is due.</summary>
    void CheckGuide(GuideType guide);

    /// <summary>Starts the guide that explains a dialog, if the main task asks for it.</summary>
    void CheckGuideOf(string? dialog);

    /// <summary>Tells the chat that the link to its room is up ("0") or down ("-1").</summary>
    /// <param name="type">The type of the message to the chat.</param>
    void TellChatLink(string type, object state);

    /// <summary>Passes on what somebody has said in the chat room.</summary>
    void HearRoom(string message);

    /// <summary>Leads a member into the guild's chat room, and everybody else to the list of guilds.</summary>
    void OpenGuild();

    /// <summary>Sends the guild a red packet for a new VIP card: "1" is one for a month, "2" one for life.</summary>
    void SendRedPacket(string card);
}
