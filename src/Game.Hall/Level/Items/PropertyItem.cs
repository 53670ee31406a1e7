using System.Globalization;
using Engine;

/// <summary>Shows one item of the bar.</summary>
public sealed class PropertyItem : Component, INeedsRect
{
    private const int Countable = 99;

    private int mItemDataIndex = -1;
    private SceneObject? mReviceMessageObj;

    public Button button { get; set; } = null!;

    public Image mIcon { get; set; } = null!;

    /// <summary>Shows how many the player has, with a sign for numbers that are too long.</summary>
    public SceneObject number { get; set; } = null!;

    public Text mNumber { get; set; } = null!;

    public SceneObject moreImage { get; set; } = null!;

    /// <summary>Shown in place of the number when the player has none and can buy some.</summary>
    public SceneObject addNumber { get; set; } = null!;

    /// <summary>Shows how many the player has for a limited time, and when that ends.</summary>
    public SceneObject limiteNumber { get; set; } = null!;

    public Text mlimiteNumber { get; set; } = null!;

    public SceneObject moreLimiteImage { get; set; } = null!;

    public Text limiteTime { get; set; } = null!;

    /// <summary>The operation that a tap calls, with the item's place in the list as its argument.</summary>
    public string SelectMessage { get; private set; } = "";

    public void SetItemData(PropertyItemData itemData, int itemIndex)
    {
        mItemDataIndex = itemIndex;
        mIcon.Picture = PropertyDataSource.Get?.GetSpriteByName(itemData.mIcon);
        bool isLimited = itemData.limiteCount > 0;
        limiteNumber.ActiveSelf = isLimited;
        number.ActiveSelf = !isLimited && itemData.count > 0;
        addNumber.ActiveSelf = !itemData.IsInStock;

        if (isLimited)
            Write(itemData.limiteCount, mlimiteNumber, moreLimiteImage);
        else
            Write(itemData.count, mNumber, moreImage);
    }

    public void UpdateLimiteTime(string time)
    {
        if (limiteTime.Object.ActiveSelf)
            limiteTime.Text = time;
    }

    /// <param name="message">An operation of the receiver, or of an object above it.</param>
    public void Init(string message, SceneObject receiver)
    {
        SelectMessage = message;
        mReviceMessageObj = receiver;
    }

    public void OnClicked()
    {
        if (SelectMessage.Length == 0 || mReviceMessageObj.Alive() is not { } receiver)
            return;

        if (!receiver.CallUp(SelectMessage, mItemDataIndex))
            Log.Error($"\"{receiver.FullPath}\" has no operation {SelectMessage}");
    }

    protected override void Created() => button.AddClickMethod(OnClicked);

    private static void Write(int count, Text text, SceneObject more)
    {
        text.Text = Math.Min(count, Countable).ToString(CultureInfo.InvariantCulture);
        more.ActiveSelf = count > Countable;
    }
}
