using Engine;
using SkiaSharp;

namespace KVX;

/// <summary>
/// Drives groups of tabs: reports each change, and colours the labels. The colours are those that the tabs have in their template,
/// where one is on and the others are off.
/// </summary>
public abstract class ToggleAdapter : Notifier
{
    private Action<ToggleGroup, Toggle, bool>? outsideListener;

    protected ToggleAdapter(ToggleGroup group) : this([group]) { }

    protected ToggleAdapter(ToggleGroup[] groups)
    {
        groupList = [.. groups];
        foreach (var group in groups)
            Read(group);
    }

    public Dictionary<ToggleGroup, ToggleProperty> propertyDic { get; } = [];

    public ToggleGroup firstToggleGroup => groupList[0];

    public List<ToggleGroup> groupList { get; set; }

    /// <summary>The screen that owns the tabs.</summary>
    public Component? context { get; set; }

    /// <summary>Called when a tab goes on and when it goes off.</summary>
    public abstract void OnToggleChanged(ToggleGroup group, Toggle toggle, bool isOn);

    public abstract void UpdateData();

    public void NotifyDataChanged() => UpdateData();

    public void SetOnToggleChangedListener(Action<ToggleGroup, Toggle, bool> listener) => outsideListener = listener;

    /// <summary>
    /// Shows lists from their start whenever a tab is chosen. Otherwise they keep their place where the new tab has as many records as the
    /// last one.
    /// </summary>
    public void BeginAtStart(params SceneObject[] lists) => SetOnToggleChangedListener((_, _, isOn) =>
    {
        if (!isOn)
            return;

        foreach (var list in lists)
        {
            var rows = list.Get<RowsView>()!;
            rows.ScrollToStart();

            // In the next tick the rows show what the tab has.
            rows.After(0, rows.SwingRows);
        }
    });

    public Toggle? GetToggle(ToggleGroup group, string toggleName) => GetToggles(group).Find(toggle => toggle.Name == toggleName);

    public List<Toggle> GetToggles(ToggleGroup group) => propertyDic[group].toggles;

    public void ChangeToggleTextColor(ToggleGroup group, Toggle toggle, bool isOn) =>
        ChangeToggleTextColor(toggle, isOn, propertyDic[group].selectedColor, propertyDic[group].normalColor);

    public void ChangeToggleTextColor(Toggle toggle, bool isOn, SKColor selected, SKColor normal) =>
        LabelOf(toggle)?.Tint = isOn ? selected : normal;

    public void ChangeToggleTextOutlineColor(ToggleGroup group, Toggle toggle, bool isOn) =>
        ChangeToggleTextOutlineColor(toggle, isOn, propertyDic[group].selectedOutlineColor, propertyDic[group].normalOutlineColor);

    public void ChangeToggleTextOutlineColor(Toggle toggle, bool isOn, SKColor selected, SKColor normal) =>
        GetOutline(toggle)?.Outline = isOn ? selected : normal;

    /// <summary>The first text of a tab that has an outline.</summary>
    public Text? GetOutline(Toggle toggle) => toggle.Object.GetAllBelow<Text>().Find(text => text.OutlineWidth > 0);

    private static Text? LabelOf(Toggle toggle) => toggle.Object.GetAllBelow<Text>().FirstOrDefault();

    private void Read(ToggleGroup group)
    {
        if (!propertyDic.TryGetValue(group, out var known))
            propertyDic[group] = known = new ToggleProperty();

        foreach (var toggle in group.Object.Children.Select(child => child.Get<Toggle>()).OfType<Toggle>())
        {
            known.Learn(toggle.Checked, LabelOf(toggle)?.Tint, GetOutline(toggle)?.Outline);
            known.toggles.Add(toggle);
            toggle.Changed.Add(isOn =>
            {
                OnToggleChanged(group, toggle, isOn);
                outsideListener?.Invoke(group, toggle, isOn);
            });
        }
    }

    public sealed class ToggleProperty
    {
        public List<Toggle> toggles { get; } = [];

        public SKColor selectedColor { get; set; } = SKColors.White;

        public SKColor normalColor { get; set; } = SKColors.White;

        public SKColor selectedOutlineColor { get; set; } = SKColors.White;

        public SKColor normalOutlineColor { get; set; } = SKColors.White;

        internal void Learn(bool isOn, SKColor? label, SKColor? outline)
        {
            if (isOn)
            {
                selectedColor = label ?? selectedColor;
                selectedOutlineColor = outline ?? selectedOutlineColor;
            }
            else
            {
                normalColor = label ?? normalColor;
                normalOutlineColor = outline ?? normalOutlineColor;
            }
        }
    }
}
