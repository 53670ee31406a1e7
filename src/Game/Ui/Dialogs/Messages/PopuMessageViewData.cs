using Engine;

namespace Gloabal;

/// <summary>The text of a message box and what its buttons do. A button without a label shows none.</summary>
public class PopuMessageViewData
{
    /// <summary>Free for the caller; the box doesn't read it.</summary>
    public int id { get; set; }

    public string title { get; set; } = "";

    public string msg { get; set; } = "";

    public PopupMsgMode showMode { get; set; }

    public Action? leftNotify { get; set; }

    public Action? rightNotify { get; set; }

    public Action? centerNotify { get; set; }

    public Action? rightTopNotify { get; set; }

    public Picture? leftSprite { get; set; }

    public Picture? rightSprite { get; set; }

    public Picture? centerSprite { get; set; }

    /// <summary>What the message is about. Stands above a single line of words.</summary>
    public Picture? Subject { get; set; }

    public string? leftTxt { get; set; }

    public string? rightTxt { get; set; }

    public string? centerTxt { get; set; }

    public bool enableLeftClose { get; set; }

    public bool enableRightClose { get; set; }

    public bool enableCenterClose { get; set; } = true;

    /// <summary>Shows the button in the corner, too.</summary>
    public bool enableRightTopClose { get; set; }

    /// <summary>
    /// Whether one of two buttons does away with something that the player has. It is red, the way back is green, and the cat over
    /// the box doesn't smile.
    /// </summary>
    public LossButton Loss { get; set; }

    /// <summary>What the right button spends. Its picture stands on the button, and the cat wonders.</summary>
    public MoneyType Spends { get; set; }

    /// <summary>
    /// Tells that something isn't open to the player yet. A padlock stands on the box and the cat doesn't smile, for whoever can't read.
    /// </summary>
    public bool IsLocked { get; set; }

    /// <summary>
    /// Lets the cat smile over a single button. Most messages that can only be closed tell what didn't work, so it looks worried otherwise.
    /// </summary>
    public bool IsGoodNews { get; set; }

    /// <summary>A question that begins with bad news, such as a lost connection. The cat looks worried over it, too.</summary>
    public bool IsBadNews { get; set; }

    public string sound { get; set; } = "";

    /// <summary>Without effect: each box lays out its text in its own way.</summary>
    public int showTextMode { get; set; }
}
