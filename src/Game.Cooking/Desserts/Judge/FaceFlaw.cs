namespace CookingScene;

/// <summary>In what a decoration differs from the recipe's picture.</summary>
public enum FlawKind
{
    Missing,
    TooMuch,

    /// <summary>Another piece lies on the dish than the one that is missing.</summary>
    Mistaken,
    Misplaced,
    WrongColour,
}

/// <summary>What is to be mended first on a decoration.</summary>
/// <param name="Placed">The piece on the dish that isn't right; null where one is missing.</param>
/// <param name="Wanted">The recipe's piece; null where none belongs.</param>
public sealed record FaceFlaw(FlawKind Kind, Face? Placed, Face? Wanted)
{
    /// <summary>What the kitchen says to it.</summary>
    public string Advice => Kind switch
    {
        FlawKind.Missing => "还少一个装饰，对照图片找找看",
        FlawKind.TooMuch => "多了一个装饰，拖到盘子外面就拿掉了",
        FlawKind.Mistaken => "有个装饰拿错了，对照图片换一个",
        FlawKind.Misplaced => "有个装饰放偏了，对照图片挪一挪",
        _ => "有个装饰颜色不对，点它换个颜色",
    };
}
