namespace LevelScene;

/// <summary>Works the start buttons out again, as after the purchase of the play card, an advert or midnight.</summary>
public sealed class BuyPlayCardCommand : LevelCommand
{
    public static PrepareButtonState ButtonsOf(PrepareLevelData level) => Rule.GetPrepareButtonState(
        LevelProxies.Selected.mapLv, LevelProxies.Selected.bigLv, LevelProxies.HasPlayCard, level.adPlayTimes, level.maxADPlayTimes);

    protected override void Run(INotification notification)
    {
        LevelProxies.Prepared.adPlayTimes = LevelProxies.MapArchive.StartAdvertsToday;
        LevelProxies.Need<PrepareLevelDataProxy>().UpdateButtonsState(ButtonsOf(LevelProxies.Prepared));
    }
}
