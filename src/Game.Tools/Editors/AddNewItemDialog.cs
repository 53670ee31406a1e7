using Engine;

namespace Editors;

/// <summary>Asks for the id of a new row.</summary>
public sealed class AddNewItemDialog : BaseDialog
{
    private InputField input = null!;
    private CallSaveListener? saved;

    /// <summary>Receives the text that the player saves. Returning false keeps the dialog open.</summary>
    public delegate bool CallSaveListener(string text);

    public void OnSave(CallSaveListener? listener) => saved = listener;

    public void OnSave()
    {
        if (saved == null || saved(input.Text))
            Dismiss();
    }

    protected override void OnSubAwake()
    {
        base.OnSubAwake();
        Object.FindDeep("btn_save")!.Get<Button>()!.Clicked.Add(OnSave);
    }

    protected override void OnSubStart() => input = Object.Need<InputField>("UI/no/input");
}
