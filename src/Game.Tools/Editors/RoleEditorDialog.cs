using System.Globalization;
using ClientDefine.Editor;
using Engine;
using KVX;

namespace Editors;

/// <summary>Edits the people who visit the hall. Fields without a control stay as they were loaded.</summary>
public sealed class RoleEditorDialog : BaseEditorDialog<RoleEditorProperty>
{
    private static readonly PerWorld<int> lastIndex = new(() => 0);

    private static ResourceManager Records => ResourceManager.Instance;

    /// <summary>The row with which the next editor begins.</summary>
    public static int curGroupDropIndex
    {
        get => lastIndex.Value;
        set => lastIndex.Value = value;
    }

    protected override List<RoleEditorProperty> DataList => Records.RoleEditData!.datas;

    public void OnValueChanged_role_type(int index) => Row.role_type = index;

    public void OnValueChanged_is_special_role(bool isOn) => Row.is_special_role = isOn ? 1 : 0;

    public void OnEndEdit_role_name(string value) => Row.name = value.Trim();

    public void OnValueChanged_role_gender(int index) => Row.gender = index;

    public void OnEndEdit_role_discript(string value) => Row.discription = value.Trim();

    public void OnValueChanged_role_character(int index) => Row.character = index;

    public void OnEndEdit_visit_time(string value) => TakeNumber(value, ref Row.visit_time);

    public void OnEndEdit_story_condition_pre(string value) => Row.story_condition_pre = value.Trim();

    public void OnEndEdit_story_no(string value) => Row.chapter_no_array = value.Trim();

    public void OnEndEdit_like_basevalue(string value) => TakeNumber(value, ref Row.like_basevalue);

    public void OnEndEdit_like_addition_drink(string value) => Row.like_addition_drink = value.Trim();

    public void OnEndEdit_like_addition_basevalue(string value) => Row.like_addition_basevalue = value.Trim();

    public void OnEndEdit_drinking_difficulty(string value) => Row.drinking_difficulty = value.Trim();

    public void OnEndEdit_waiting_time(string value)
    {
        if (float.TryParse(value.Trim(), NumberStyles.Float, CultureInfo.InvariantCulture, out float time) && float.IsFinite(time))
            Row.waiting_time = time;
    }

    public void OnEndEdit_drinking_time(string value) => Row.drinking_time = value.Trim();

    public void OnEndEdit_tip_value(string value) => TakeNumber(value, ref Row.tip_value);

    public void OnEndEdit_tip_dialogue_ratio(string value) => TakeNumber(value, ref Row.tip_dialogue_ratio);

    public void OnEndEdit_tip_dialogue(string value) => Row.tip_dialogue = value.Trim();

    public void OnEndEdit_urge_value(string value) => TakeNumber(value, ref Row.urge_value);

    public void OnEndEdit_urge_dialogue(string value) => Row.urge_dialogue = value.Trim();

    public void OnEndEdit_order_dialogue(string value) => Row.order_dialogue = value.Trim();

    public void OnEndEdit_zodizi_get_dialogue(string value) => Row.zodizi_get_dialogue = value.Trim();

    public void OnEndEdit_leave_dialogue(string value) => Row.leave_dialogue = value.Trim();

    public void OnEndEdit_high_dialogue(string value) => Row.high_dialogue = value.Trim();

    public void OnEndEdit_low_dialogue(string value) => Row.low_dialogue = value.Trim();

    public void OnEndEdit_failure_dialogue(string value) => Row.failure_dialogue = value.Trim();

    public void OnEndEdit_failure_wrong_dialogue(string value) => Row.failure_wrong_dialogue = value.Trim();

    protected override void OnSubAwake()
    {
        base.OnSubAwake();
        BindText("role_no", row => row.id);
        BindChoice("role_type", row => row.role_type, OnValueChanged_role_type);
        BindSwitch("is_special_role", row => row.IsSpecial(), OnValueChanged_is_special_role);
        BindText("role_name", row => row.name.Trim(), OnEndEdit_role_name);
        BindChoice("role_gender", row => row.gender, OnValueChanged_role_gender);
        BindText("role_discript", row => row.discription.Trim(), OnEndEdit_role_discript);
        BindChoice("role_character", row => row.character, OnValueChanged_role_character);
        BindNumber("visit_time", row => row.visit_time, OnEndEdit_visit_time);
        BindText("story_condition_pre", row => row.story_condition_pre.Trim(), OnEndEdit_story_condition_pre);
        BindText("chapter_no_array", row => row.chapter_no_array.Trim(), OnEndEdit_story_no);
        BindNumber("role_like_basevalue", row => row.like_basevalue, OnEndEdit_like_basevalue);
        BindText("role_like_addition_drink", row => row.like_addition_drink.Trim(), OnEndEdit_like_addition_drink);
        BindText("role_like_addition_basevalue", row => row.like_addition_basevalue.Trim(), OnEndEdit_like_addition_basevalue);
        BindText("drinking_difficulty", row => row.drinking_difficulty.Trim(), OnEndEdit_drinking_difficulty);
        BindText("waiting_time", row => row.waiting_time.ToString("G7", CultureInfo.InvariantCulture), OnEndEdit_waiting_time);
        BindText("drinking_time", row => row.drinking_time.Trim(), OnEndEdit_drinking_time);
        BindNumber("tip_value", row => row.tip_value, OnEndEdit_tip_value);
        BindNumber("tip_dialogue_ratio", row => row.tip_dialogue_ratio, OnEndEdit_tip_dialogue_ratio);
        BindText("tip_dialogue", row => row.tip_dialogue.Trim(), OnEndEdit_tip_dialogue);
        BindNumber("urge_value", row => row.urge_value, OnEndEdit_urge_value);
        BindText("urge_dialogue", row => row.urge_dialogue.Trim(), OnEndEdit_urge_dialogue);
        BindText("order_dialogue", row => row.order_dialogue.Trim(), OnEndEdit_order_dialogue);
        BindText("zodizi_get_dialogue", row => row.zodizi_get_dialogue.Trim(), OnEndEdit_zodizi_get_dialogue);
        BindText("leave_dialogue", row => row.leave_dialogue.Trim(), OnEndEdit_leave_dialogue);
        BindText("high_dialogue", row => row.high_dialogue.Trim(), OnEndEdit_high_dialogue);
        BindText("low_dialogue", row => row.low_dialogue.Trim(), OnEndEdit_low_dialogue);
        BindText("failure_dialogue", row => row.failure_dialogue.Trim(), OnEndEdit_failure_dialogue);
        BindText("failure_wrong_dialogue", row => row.failure_wrong_dialogue.Trim(), OnEndEdit_failure_wrong_dialogue);
    }

    protected override void OnSubStart() => LoadDropdown(curGroupDropIndex);

    protected override void OnLoadEditorData() => Records.LoadRoles();

    protected override void OnSaveEditorData() => Save(Records.SaveRoles);

    protected override void OnLoadItem(int index)
    {
        curGroupDropIndex = index;
        LoadRow(index);
        ShowRow();
    }
}
