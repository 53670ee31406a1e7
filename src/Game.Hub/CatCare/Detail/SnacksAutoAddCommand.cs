namespace Davo3VScene;

/// <summary>Fills the free places in the order of the list, up to the first snack that is too large.</summary>
public sealed class SnacksAutoAddCommand : ChooseSnacksCommand
{
    public override void Execute(INotification notification)
    {
        if (Shown.selectSnacksList.Count >= MostSnacks)
            return;

        string? refusal = LevelRefusal ?? (Gathered > ToReachShopLevel ? TooManySnacks : null);
        if (refusal != null)
        {
            Refuse(refusal);
            return;
        }

        foreach (var card in Shown.snacksList.Where(card => !card.isChecked))
        {
            if (Shown.selectSnacksList.Count >= MostSnacks || Gathered > ToReachShopLevel || !Fits(card))
                break;

            Choose(card, true);
        }

        Show(Shown, Define.Notify.CatDetail_ClickSnacks);
    }
}
