using Engine;

namespace Game.Testing;

/// <summary>
/// A deed that has a price, and takes a while until it gives something. `docs/saves.md` lists them all. It lies beside its feature's tests,
/// where the test of that list finds it.
/// </summary>
public abstract class PaidDeed
{
    /// <summary>As the list calls it.</summary>
    public abstract string Name { get; }

    /// <summary>Plays until the price is paid, and stays in the middle.</summary>
    /// <param name="files">Those of a new player.</param>
    /// <param name="beforePaying">To be called when nothing but the price is missing.</param>
    /// <returns>The running game. Disposing of it ends the program.</returns>
    public abstract IDisposable Begin(MemoryPlayerFiles files, Action beforePaying);

    /// <summary>Starts the program again, and goes to where a price comes back.</summary>
    public virtual IDisposable StartAgain(MemoryPlayerFiles files) => new HubStage(files: files);
}
