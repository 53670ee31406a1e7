// What the visitors tell the cats. None has come along as it stands.
public sealed partial class CatsController
{
    /// <summary>The next visitor is on their way.</summary>
    public void ResetCatSkillAndTalent4NewRound() { }

    /// <summary>A visitor has come to the board.</summary>
    public void UpdateCatSkillAndTalent4NewRound() { }

    /// <summary>The cats go along to the counter.</summary>
    public void ChangeScene() { }
}
