/*
 * Takes a player from the hub into the coffee kitchen and back, for tests that cook there. The
 * start action must write the cooking record first, since Enter reads the name of the scene from
 * it. Enter then switches scenes and waits until the kitchen can be found; StartOver reloads the
 * kitchen in place.
 */
using CookingScene;
using Engine;
using Gloabal;

namespace Game.Tests.Cooking;

/// <summary>A player who goes from the hub into the coffee kitchen.</summary>
public sealed class CoffeeRun : IDisposable
{
    /// <param name="start">Writes the cooking record.</param>
    public CoffeeRun(Action start, float shake = 0, PlayerFiles? files = null, bool guides = false)
    {
        Hub = new HubStage(files: files);
        // Has to be set before Enter opens the kitchen.
        QVFW.SysConfig.GuideOn = guides;
        Player = new JourneyPlayer(Hub.World);
        Barista = new Barista(Player, shake);
        Enter(start);
    }

    public HubStage Hub { get; }

    public JourneyPlayer Player { get; }

    public Barista Barista { get; }

    /// <summary>
    /// Looked up at each call, because every scene brings a new kitchen; null while there is none.
    /// </summary>
    public cooking_zodizi Kitchen => Barista.Kitchen;

    public void Enter(Action start)
    {
        start();
        var way = new SwitchSceneData { nextSceneName = CookingRun.Record.sceneName, minShowLoadingTime = 0 };
        Facade.GetInstance().SendDisposableCommand<SwitchSceneCommand>(way, SwitchSceneCommand.SwitchToScene);
        Player.WaitUntil(() => Kitchen != null, "the kitchen");
        Player.Wait(0.5);
    }

    /// <summary>Starts another run without the way through the hub.</summary>
    public void StartOver(Action start)
    {
        start();
        CookingRun.Reload();
        Player.Wait(0.5);
    }

    public void WaitForHub()
    {
        Player.WaitUntil(() => Player.IsInHub, "the hub");
        Player.Wait(0.5);
    }

    public void Dispose() => Hub.Dispose();
}
