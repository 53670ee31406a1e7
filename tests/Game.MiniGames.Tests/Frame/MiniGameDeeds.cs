using Engine;
using MiniGames;

namespace Game.MiniGames.Tests;

/// <summary>The first run of a visit to a mini-game. All of them have the same frame.</summary>
public sealed class MiniGameDeed : PaidDeed
{
    public const string Scene = "RedidAdidovOzara";

    public override string Name => "mini-game";

    public override IDisposable Begin(MemoryPlayerFiles files, Action beforePaying)
    {
        var stage = new GameStage(Scene, files: files);
        beforePaying();
        stage.Hub.Tap("BtnStart", 1.5);
        return stage;
    }
}
