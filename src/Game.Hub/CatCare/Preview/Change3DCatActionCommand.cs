using QVFW;

namespace Davo3VScene;

/// <summary>Lets the live cat of a dialog show a mood.</summary>
public sealed class Change3DCatActionCommand : LoggedCommand
{
    public const string Happy = "gaoxing", Sad = "beishang", Eat = "eat", Lounge = "pa";

    protected override void Run(INotification notification)
    {
        if (CatPreview.Current?.Cat is not { } cat)
            return;

        switch (notification.Body)
        {
            case Happy:
                cat.Poses.ani_kaixin();
                break;
            case Sad:
                cat.Poses.ani_bukaixin();
                break;
            case Eat:
                cat.Poses.ani_feed();
                break;
            case Lounge:
                cat.Poses.Ani_sitDown(CatPoses.Greeting);
                break;
        }
    }
}
