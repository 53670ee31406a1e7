namespace Davo3VScene;

/// <summary>Fills the free places in the order of the list. A snack that is too large is passed over for a smaller one.</summary>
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

        var free = Shown.snacksList.FindAll(card => !card.isChecked);
        ChooseFitting(free);
        if (free.Count > 0 && !free.Exists(card => card.isChecked))
            Refuse(TooLarge);

        Show(Shown, Define.Notify.CatDetail_ClickSnacks);
    }
}
