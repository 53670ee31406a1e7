using Engine;
using Review;

namespace Review
{
    /// <summary>A card that explains a part of the yard. Its text is in its template.</summary>
    public abstract class ExplainDialog : Zodizi.BaseDialog
    {
        protected override void OnDialogAwake()
        {
            AddClick_Close("btn_close");

            // The steps appear one after another, as drawing all at once would delay the first picture.
            foreach (var (place, step) in Object.Need("steps").Children.Index())
            {
                step.GetOrAdd<Group>().Alpha = 0;
                step.FadeTo(1, 0.1f).After(0.2f + (place * 0.1f));
            }
        }
    }

    public sealed class ExplainCookingDialog : ExplainDialog;

    public sealed class ExplainFishingDialog : ExplainDialog;

    public sealed class ExplainPlantDialog : ExplainDialog;

    public sealed class ExplainShitDialog : ExplainDialog;
}

public static class ExplainDialogEntries
{
    extension(DialogManager dialogs)
    {
        public ExplainCookingDialog ShowExplainCookingDialog() =>
            dialogs._NewDialog<ExplainCookingDialog>("Prefabs/Yard/Explain/ExplainCookingUI");

        public ExplainFishingDialog ShowExplainFishingDialog() =>
            dialogs._NewDialog<ExplainFishingDialog>("Prefabs/Yard/Explain/ExplainFishingUI");

        public ExplainPlantDialog ShowExplainPlantDialog() => dialogs._NewDialog<ExplainPlantDialog>("Prefabs/Yard/Explain/ExplainPlantUI");

        public ExplainShitDialog ShowExplainShitDialog() => dialogs._NewDialog<ExplainShitDialog>("Prefabs/Yard/Explain/ExplainShitUI");
    }
}
