using Engine;

/// <summary>Gives an input field back the text that it loses right after its editing ended.</summary>
public sealed class InputFieldFix : Component
{
    private InputField? input;
    private string backup = " ";
    private bool hasEnded = true;

    protected override void Started()
    {
        input = Get<InputField>();
        input?.Changed.Add(Keep);
        input?.Ended.Add(End);
    }

    protected override void Destroyed()
    {
        input?.Changed.Remove(Keep);
        input?.Ended.Remove(End);
    }

    private void Keep(string text)
    {
        if (text.Length == 0 && hasEnded)
        {
            hasEnded = false;
            input!.Text = backup;
        }

        backup = text;
    }

    private void End(string text) => hasEnded = true;
}
