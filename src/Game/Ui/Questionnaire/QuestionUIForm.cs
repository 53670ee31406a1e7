using Engine;

namespace Dialog3D;

/// <summary>The questionnaire: an introduction, a page for each question, and the reward.</summary>
public sealed class QuestionUIForm : BaseDialog<QuestionUIFormMediator>
{
    public Button closeButton { get; set; } = null!;

    public SceneObject FirtstPage { get; set; } = null!;

    public SceneObject QuestionPage { get; set; } = null!;

    public SceneObject EndPage { get; set; } = null!;

    public Button startButton { get; set; } = null!;

    public Button nextButton { get; set; } = null!;

    public Button getButton { get; set; } = null!;

    public SceneObject progress { get; set; } = null!;

    public Text FirtstPageTxt { get; set; } = null!;

    public Text question { get; set; } = null!;

    /// <summary>The amount of the reward.</summary>
    public Text awd { get; set; } = null!;

    public Image awdIcon { get; set; } = null!;

    public SceneObject SingleSlect { get; set; } = null!;

    public SceneObject MutileSelect { get; set; } = null!;
}
