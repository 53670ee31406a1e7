using KVX.Rule;
using MiniGames;

namespace Modules;

/// <summary>Makes the mini-games known to the game machine: every <see cref="MiniGame"/> of this assembly.</summary>
public sealed class MiniGamesModule : GameModule
{
    private static readonly Type[] types = [.. typeof(MiniGamesModule).Assembly.GetTypes().Where(type => !type.IsAbstract)];

    public override void Start()
    {
        foreach (var type in types.Where(type => type.IsSubclassOf(typeof(MiniGame))))
        {
            var game = (MiniGame)Activator.CreateInstance(type)!;
            MiniGame.All.Add(game);
            SceneNews.GameProgress[game.Id] = () =>
                game.TopLevel >= 0 ? game.Progress.Level : long.CreateSaturating(game.Progress.TotalScore);
        }

        PlayerChange.Follow(ForgetArchives);
    }

    /// <summary>The next look-up reads the new player's file.</summary>
    private static void ForgetArchives()
    {
        foreach (var type in types.Where(type => type.IsAssignableTo(typeof(IGameArchive))))
            Facade.GetInstance().RemoveProxy(type.FullName!);
    }
}
