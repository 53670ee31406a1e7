using Engine;

namespace Dialog3D;

/// <summary>An item of a catalogue.</summary>
public sealed class DesignViewHolder2 : DesignCard
{
    public Button developButton { get; set; } = null!;

    /// <summary>Names the item while the operate panel takes the place of its title.</summary>
    public Text caption { get; set; } = null!;

    /// <summary>Points at a dish that a task asks for.</summary>
    public SceneObject? taskMark { get; set; }

    public SceneObject? lastLevel { get; set; }

    public SceneObject? lastCompetition { get; set; }

    public Text? maxTag { get; set; }

    /// <summary>Says whether an owned cat works.</summary>
    public Text? state { get; set; }

    [NotASetting]
    public DesignOutput2 data { get; set; } = new();

    /// <summary>Shows either what can be done about the item, or its title and price.</summary>
    public void ShowOperatePanel(bool show)
    {
        operatePanel.ActiveSelf = show;
        title.Object.ActiveSelf = !show;
        priceGroup.ActiveSelf = !show;
    }
}
