/*
 * Shows one moment of an animator state, through whichever of a model clip, a motion and picture
 * frames the state has. For clips it fills a pose and hands it to the model's view. Keep copies
 * that pose into a second one, so it has to run before the next state's first Show for the two to
 * mix.
 */
namespace Engine;

/// <summary>Shows the states of an animator: on a model, on flat joints, or as a row of pictures.</summary>
internal sealed class AnimatorFigure
{
    private Pose? pose;
    private Pose? old;
    private MotionSet? motions;
    private string motionFile = "";
    private bool isMixing;

    /// <summary>Keeps the present pose as the one that the next state starts from.</summary>
    public void Keep()
    {
        if (pose == null || old == null)
            return;

        old.Rest();
        old.Blend(pose, 1);
        isMixing = true;
    }

    public void Show(Animator animator, AnimatorController controller, AnimatorState state, float time, float weight)
    {
        if (state.Clip != null)
            ShowClip(animator, state.Clip, time, weight);
        if (state.Motion != null)
            ShowMotion(animator, controller, state, time, weight);
        if (state.Frames.Length > 0)
            ShowFrame(animator, state, time);
    }

    private void ShowClip(Animator animator, Clip clip, float time, float weight)
    {
        if (animator.Object.GetBelow<ModelView>() is not { Instance.Model: { } model } view)
            return;

        // Both poses belong to one model, so another model needs new ones, and a mix begun on the
        // former is dropped.
        if (pose?.Model != model)
        {
            pose = new Pose(model);
            old = new Pose(model);
            isMixing = false;
        }

        pose.Rest();
        pose.Apply(clip, time);

        // The old pose's share falls along a smooth curve: at weight 0.25 it is 1 - 0.0625 * 2.5,
        // about 0.84, and at 0.5 it is half. At full weight the mix ends until the next Keep.
        if (weight >= 1)
            isMixing = false;
        else if (isMixing)
            pose.Blend(old!, 1 - weight * weight * (3 - 2 * weight));

        view.Take(pose);
    }

    private void ShowMotion(Animator animator, AnimatorController controller, AnimatorState state, float time, float weight)
    {
        if (motions == null || motionFile != controller.Motions)
        {
            motions = new MotionSet(animator.Object, controller.Motions);
            motionFile = controller.Motions;
        }

        var motion = state.Motion!;
        motions.Show(motion, state.Loops ? time % motion.Length : Math.Min(time, motion.Length), weight);
    }

    private static void ShowFrame(Animator animator, AnimatorState state, float time)
    {
        // The small addend stops float rounding from showing the frame before: 0.3 of 1 second
        // with 10 frames must give 3, not 2.
        int number = (int)(time / state.Length * state.Frames.Length + 1e-3f);
        string frame = state.Frames[state.Loops ? number % state.Frames.Length : Math.Min(number, state.Frames.Length - 1)];
        if (animator.Get<Sprite>() is { } sprite)
            sprite.Source = frame;
        else if (animator.Get<Image>() is { } image)
            image.Source = frame;
    }
}
