namespace Plots;

public sealed partial class PlotsPackageController
{
    // The screen was never finished: these have a place in it, but do nothing.
    [PublicAPI]
    public void ShowDialog() { }

    [PublicAPI]
    public void CloseDialog() { }

    [PublicAPI]
    public void ReplaceAssistants() { }

    [PublicAPI]
    public void ReadData() { }

    [PublicAPI]
    public void SaveData() { }
}
