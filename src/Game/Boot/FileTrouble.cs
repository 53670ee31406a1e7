using Engine;
using QVFW;

namespace Gloabal;

/// <summary>
/// Names a file that can't be used, and says what to do. Where a scene doesn't come up without it, the game begins again at the login,
/// which reads all saves anew.
/// </summary>
public sealed class FileTrouble : Component
{
    /// <summary>What looks for news each second fails each second. The player is told once, and once more after trying again.</summary>
    private const double SecondsBetweenTroubles = 2;

    private readonly Dictionary<string, double> latest = [];
    private Review.MessagePopupDialog? message;
    private string? news;

    /// <summary>Names the game's own files, too. While the game starts, a missing one ends it.</summary>
    public void WatchContent() => World.Content.ProblemFound += Note;

    protected override void Created() => World.Failed += Note;

    protected override void Destroyed()
    {
        World.Failed -= Note;
        World.Content.ProblemFound -= Note;
    }

    protected override void Tick()
    {
        if (news != null && message.Alive() == null && !SceneManager.IsSwitching)
            Show(news);
    }

    private void Show(string text)
    {
        // Asked before the message has opened, which has a button, too.
        bool isStuck = !World.FindAll<Button>().Exists(button => button.Object.Active);
        message = PopupManager.Instance.PopupMessageDialog(text, PopupManager.PopupMessageType.Ok);
        message.OnDismiss(() =>
        {
            news = null;
            if (!isStuck)
                return;

            // Without this, a quick hand would hear nothing of a second failure, and find no button.
            lock (latest)
                latest.Clear();

            World.Scenes.Load(ProConst.GameScene.SCENE_BOOT);
        });
    }

    private void Note(string where, Exception? failure)
    {
        // What keeps the saves from being written, SavingTrouble tells.
        if (PlayerFilesException.Behind(failure) is { Problem: PlayerFilesProblem.Other, File: var file })
            Note(file, $"有个存档文件暂时用不了：\n{file}\n它可能正被别的程序占用。\n请关掉那个程序，再试一次。\n还不行，就重启电脑。");
    }

    /// <summary>Any thread may read content. Pictures have a stand-in, and what names no file is of interest only to its author.</summary>
    private void Note(ContentProblem problem)
    {
        Engine.Log.Warn(problem.ToString());
        if (Path.GetExtension(problem.File) is ".xml" or ".json")
            Note(problem.File, $"有个游戏文件缺失或损坏：\n{problem.File}\n请把下载的压缩包重新完整解压，再打开游戏。\n存档不受影响。");
    }

    private void Note(string file, string text)
    {
        lock (latest)
        {
            bool isTold = latest.TryGetValue(file, out double last) && World.Time.Now < last + SecondsBetweenTroubles;
            latest[file] = World.Time.Now;
            if (!isTold)
                news ??= text;
        }
    }
}
