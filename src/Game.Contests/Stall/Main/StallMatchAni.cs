using System.Collections;
using System.Numerics;
using Engine;
using LevelScene;
using QVFW;

namespace StallMatchScene;

/// <summary>The player's head flies to the stall of the beaten rival, knocks the rival away, and takes the place.</summary>
public sealed class StallMatchAni : Component
{
    /// <summary>Seconds until the player has the place. The rival then still settles at the other stall.</summary>
    private const float Length = 1.2f;

    private const string FacePart = "Frame/Viewport/Image", ScorePart = "Score/BG/ScoreText";

    /// <summary>Returns after how many seconds the caller may go on.</summary>
    public float Play(SceneObject own, SceneObject rival)
    {
        Run(PlayIE(own, rival));
        return Length;
    }

    private static IEnumerator PlayIE(SceneObject own, SceneObject rival)
    {
        yield return Wait.Seconds(0.2f);
        own.StopTweens();
        rival.Show("Easiest", false);
        Vector3 start = own.Position, goal = rival.Position;
        var ownParent = own.Parent;
        var rivalParent = rival.Parent;

        // Above all floors while they fly.
        var form = UIManager.GetInstance().GetForm(ProConst.UIForm.StallMatchMain_FROMS)!.Object;
        own.SetParent(form, keepPlace: true);
        rival.SetParent(form, keepPlace: true);
        own.MoveTo(goal, 1).Ease(Ease.InOutBack);
        rival.MoveTo(goal + (goal - start), 0.3f).After(0.55f);
        rival.TurnTo(rival.LocalAngles + new Vector3(0, 0, 300), 0.3f).After(0.55f);
        yield return Wait.Seconds(0.85f);

        // The rival comes back to the stall that the player has left.
        rival.StopTweens();
        rival.LocalAngles = Vector3.Zero;
        rival.Position = start;
        rival.LocalPosition += new Vector3(0, 50, 0);
        rival.GetOrAdd<Group>().Alpha = 0;
        rival.MoveTo(start, 0.3f);
        rival.FadeTo(1, 0.5f);
        yield return Wait.Seconds(0.6f);

        // Each stall keeps its own head; they only look as if they had changed places.
        Swap(own, rival);
        own.Position = start;
        rival.Position = goal;
        own.SetParent(ownParent, keepPlace: true);
        rival.SetParent(rivalParent, keepPlace: true);
    }

    /// <summary>Exchanges the faces, with the way in which they lie in their frames, and the scores.</summary>
    private static void Swap(SceneObject own, SceneObject rival)
    {
        var ownFace = own.Need<Image>(FacePart);
        var rivalFace = rival.Need<Image>(FacePart);
        (ownFace.Picture, rivalFace.Picture) = (rivalFace.Picture, ownFace.Picture);

        var (ownPlace, rivalPlace) = (ownFace.Object, rivalFace.Object);
        (ownPlace.Rect!.SizeDelta, rivalPlace.Rect!.SizeDelta) = (rivalPlace.Rect.SizeDelta, ownPlace.Rect.SizeDelta);
        (ownPlace.LocalScale, rivalPlace.LocalScale) = (rivalPlace.LocalScale, ownPlace.LocalScale);
        (ownPlace.LocalPosition, rivalPlace.LocalPosition) = (rivalPlace.LocalPosition, ownPlace.LocalPosition);

        var ownScore = own.Need<Text>(ScorePart);
        var rivalScore = rival.Need<Text>(ScorePart);
        (ownScore.Text, rivalScore.Text) = (rivalScore.Text, ownScore.Text);
    }
}
