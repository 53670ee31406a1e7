using Game.Tests.Framework;
using Zodizi;

namespace Game.Tests.Hall;

/// <summary>Where and how the hall's popups are shown, tried with a bare card in the place of each.</summary>
public sealed class EntryPointTests : IDisposable
{
    private static readonly string[] Templates = [];

    private readonly FormStage stage = new([
        ("Prefabs/Dialog/DialogCanvas.xml", "<Canvas/>"),
        .. Templates.Select(path => ($"Prefabs/{path}.xml", """<Image script="Game.Tests.Hall.BareCard" size="600 400"/>""")),
    ]);

    private readonly DialogManager manager = DialogManager.Instance;

    public void Dispose() => stage.Dispose();

    [Fact]
}

public sealed class BareCard : BaseDialog;
