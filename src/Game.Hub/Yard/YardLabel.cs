using Engine;

namespace Davo3VScene;

/// <summary>The name plate over a building, which leads to its upgrade.</summary>
public static class YardLabel
{
    private const float BesideSign = -.3f;

    private static readonly PerWorld<List<SceneObject>> bound = new(() => []);

    /// <summary>All plates, also hidden ones. A list, as each bubble looks through them in each frame and must not leave garbage.</summary>
    public static List<SceneObject> All => bound.Value;

    public static void Bind(SceneObject label, YardMediator.MsgKey message)
    {
        bound.Value.RemoveAll(old => old.IsDestroyed || old == label);
        bound.Value.Add(label);
        label.GetOrAdd<BaseSpriteClickScript>().OnSpriteClick = () =>
        {
            AudioManager.Instance.PlaySoundAsync(SoundAudioEnum.Yard_Label);
            YardMediator.Send(message);
        };
    }

    /// <summary>
    /// Shows the plate that promises an upgrade on an open building, one with a padlock on a locked one, and a plain one at the top level.
    /// </summary>
    public static void Show(SceneObject label, bool isOpen, bool isAtTop)
    {
        bool isPlain = isOpen && isAtTop;
        label.Need<Sprite>("plate").Source = isPlain ? "Yard/FullLabel"
            : isOpen ? "Yard/label"
            : "Yard/LockedLabel";
        var name = label.Need("Text");
        name.LocalPosition = name.LocalPosition with { X = isPlain ? 0 : BesideSign };
    }
}
