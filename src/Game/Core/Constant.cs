namespace KVX;

/// <summary>Where objects go that are hidden without being switched off.</summary>
public static class Constant
{
    public const int UI_HIDE_X = 10000;
    public const int UI_HIDE_Y = 10000;
    public const int UI_HIDE_Z = 1000;
    public const int UI_HIDE_ROTATION_X = 90;
    public const int UI_HIDE_ROTATION_Y = 90;
    public const int UI_HIDE_ROTATION_Z = 90;
}
