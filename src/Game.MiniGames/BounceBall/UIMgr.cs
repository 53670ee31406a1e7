/*
 * Lets a developer pick and run a level. Started fills the fields from Root.CurLevel and wires the
 * buttons, typing a number changes CurLevel, and StartGame hides the menu and begins that level.
 * onClickBackGame ends the game and brings the menu back.
 */
using Engine;
using QVFW;

namespace BounceBallScene;

/// <summary>A developer's panel that starts any level. Its template is Prefabs/DeveloperHud; players never see it.</summary>
public sealed partial class UIMgr : SingletonMono<UIMgr>
{
    private const int HighestLevel = 200;

    public SceneObject MainUI = null!;
    public SceneObject backBtn = null!;
    public Text qiuCount = null!;
    public Text gamelevel = null!;
    public InputField levelShow = null!;

    /// <summary>The map editor's panel: the pen's kind, turn and points, and the prop code.</summary>
    public Text uiNowPen = null!;
    public Text uiNowRotate = null!;
    public Text uiNowNum = null!;
    public InputField propTypeInput = null!;

    private static Main Root => Main.Instance;

    public void StartGame()
    {
        MainUI.ActiveSelf = false;
        // Typing changes only CurLevel, so the title has to catch up here.
        RefreshLevel(Root.CurLevel);
        Root.StartGameLevel();
    }

    public void ShowMainUI() => MainUI.ActiveSelf = true;

    public void BackAllBall() => Root.BackAllBall();

    public void onClickBackGame()
    {
        Root.GameOver();
        ShowMainUI();
    }

    public void RefreshLevel(int level) => gamelevel.Text = $"第{level}关";

    protected override void Started()
    {
        RefreshLevel(Root.CurLevel);
        // Filled before the handler is added, so this first text does not go through it.
        levelShow.Text = $"{Root.CurLevel}";
        levelShow.Changed.Add(text =>
        {
            // Text that is not a whole number leaves the level as it was; 200 is kept, and 201
            // becomes 1.
            if (int.TryParse(text, out int level))
                Root.CurLevel = level > HighestLevel ? 1 : level;
        });
        MainUI.Need<Button>("Start").Clicked.Add(StartGame);
        Object.Need<Button>("GameUI/Stop").Clicked.Add(onClickBackGame);
        backBtn.Get<Button>()!.Clicked.Add(BackAllBall);
    }
}
