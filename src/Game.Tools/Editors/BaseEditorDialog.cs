using System.Globalization;
using ClientDefine.Editor;
using Engine;
using KVX;
using KVX.Define;

namespace Editors;

/// <summary>
/// Edits a table of the hall: a list of its ids, and a control for each field of the row that is chosen. What is typed goes into a copy
/// of the row; saving puts the copy into the table and writes the whole table to its file.
/// </summary>
public abstract partial class BaseEditorDialog<T> : CDialog where T : BaseProperty, new()
{
    private readonly List<Action> fields = [];
    private Dropdown list = null!;
    private bool isFilling;

    private static ResourceManager Records => ResourceManager.Instance;

    /// <summary>Holds the controls. Hidden while the table is empty.</summary>
    public SceneObject content { get; set; } = null!;

    /// <summary>The table that the game holds now. Another editor may have loaded it anew.</summary>
    protected abstract List<T> DataList { get; }

    protected List<WordsEditorProperty> WordsList { get; private set; } = [];

    /// <summary>The row that the controls edit.</summary>
    protected T Row { get; private set; } = new();

    /// <summary>Offers the ids of some rows. None is chosen yet, although the first one is written on it.</summary>
    public static void FillDropdown(Dropdown dropdown, IReadOnlyList<BaseProperty> rows)
    {
        dropdown.Options = [.. rows.Select(row => row.id)];
        dropdown.Value = -1;
        dropdown.Object.Need<Text>("label").Text = rows.Count > 0 ? rows[0].id : "";
    }

    public void OnClick_Save()
    {
        if (DataList.Count == 0)
            return;

        if (string.IsNullOrEmpty(Row.id))
        {
            Dialog.ShowMessageBox("编号必须有效!");
            return;
        }

        int place = Util.GetListIndexById(Row.id, DataList);
        if (place < 0)
        {
            Dialog.ShowMessageBox("发生错误，不存在编号名称");
            return;
        }

        DataList[place] = Row;
        OnSaveEditorData();
    }

    public void OnClick_Delete()
    {
        if (DataList.Count > 0)
            Dialog.ShowConfirmBox("是否删除该编号?", positiveListener: DeleteChosen);
    }

    public void OnClick_AddAndCopy(bool pIsCopy)
    {
        if (pIsCopy && DataList.Count == 0)
            return;

        var dialog = Dialog.Instance.CreateDialog<AddNewItemDialog>("Prefabs/Dialog_Add_Item_No");
        dialog?.SetBackgroundColor(0, 0, 0, 255);
        dialog?.OnSave(no => Add(no, pIsCopy));
    }

    public void OnClose() => Dismiss();

    public void OnValueChanged_group_no(int index) => OnLoadItem(index);

    protected override void OnSubAwake()
    {
        list = Object.Need<Dropdown>("DialogLeft/group_list");
        list.Changed.Add(index =>
        {
            if (!isFilling)
                OnValueChanged_group_no(ChosenRow);
        });

        foreach (var (name, action) in new (string, Action)[]
        {
            ("btn_save", OnClick_Save), ("btn_delete", OnClick_Delete), ("btn_close", OnClose),
            ("btn_add", () => OnClick_AddAndCopy(false)), ("btn_copy", () => OnClick_AddAndCopy(true)),
        })
            Object.FindDeep(name)!.Get<Button>()!.Clicked.Add(action);

        Records.LoadWords();
        WordsList = Records.WordsEdit!.datas;
        OnLoadEditorData();
    }

    protected override void OnSubStart() { }

    protected override void OnSubDestroy() { }

    /// <summary>Loads the table whose rows <see cref="DataList"/> gives.</summary>
    protected abstract void OnLoadEditorData();

    /// <summary>Writes the table and says so.</summary>
    protected abstract void OnSaveEditorData();

    /// <summary>Makes a row the one that is edited; a new one where the table has none at that place.</summary>
    protected abstract void OnLoadItem(int index);

    protected InputField GetInputCtrl(string module) => content.Need<InputField>(module + "/InputField");

    protected Dropdown GetDropdownCtrl(string module) => content.Need<Dropdown>(module + "/Dropdown");

    protected Toggle GetToggleCtrl(string module) => content.Need<Toggle>(module + "/Toggle");

    protected string GetDropdownText(Dropdown dropdown) => dropdown.Options.ElementAtOrDefault(dropdown.Value) ?? "";

    protected void LoadDropdown(int currentIdx = 0)
    {
        content.ActiveSelf = DataList.Count > 0;
        if (DataList.Count == 0)
            return;

        int index = currentIdx >= 0 && currentIdx < DataList.Count ? currentIdx : 0;
        Fill(() =>
        {
            FillDropdown(list, DataList);
            Function.Vantor.SetDropdown(list, index);
        });
        OnLoadItem(index);
    }

    protected void SortEditorData() => DataList.Sort((a, b) => string.Compare(a.id, b.id, StringComparison.CurrentCulture));

    /// <summary>Shows a text of the row, and again once it was edited, as not all that is typed is taken.</summary>
    protected void BindText(string module, Func<T, string?> shown, Action<string>? edited = null)
    {
        var input = GetInputCtrl(module);
        fields.Add(Show);
        if (edited == null)
            return;

        input.Ended.Add(text =>
        {
            edited(text);
            Show();
        });

        void Show() => input.Text = shown(Row) ?? "";
    }

    protected void BindNumber(string module, Func<T, int> shown, Action<string> edited) =>
        BindText(module, row => shown(row).ToString(CultureInfo.InvariantCulture), edited);

    /// <summary>Shows a choice of the row by its place among the options; -1 shows none.</summary>
    protected void BindChoice(string module, Func<T, int> shown, Action<int> chosen)
    {
        var dropdown = GetDropdownCtrl(module);
        fields.Add(() => Choose(dropdown, shown(Row)));
        dropdown.Changed.Add(index =>
        {
            if (!isFilling)
                chosen(index);
        });
    }

    protected void BindSwitch(string module, Func<T, bool> shown, Action<bool> changed)
    {
        var toggle = GetToggleCtrl(module);
        fields.Add(() => toggle.SetQuietly(shown(Row)));
        toggle.Changed.Add(changed);
    }

    protected void LoadRow(int index) =>
        Row = index >= 0 && index < DataList.Count ? Function.DeepCopy(DataList[index]) : new T();

    /// <summary>Fills all controls, none of which takes that for a choice of the user.</summary>
    protected void ShowRow(Action? first = null) => Fill(() =>
    {
        first?.Invoke();
        foreach (var show in fields)
            show();
    });

    protected static void TakeNumber(string text, ref int field)
    {
        if (int.TryParse(text.Trim(), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number))
            field = number;
    }

    protected static void Save(Action write)
    {
        try
        {
            write();
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warn("Exception:" + failure.Message);
            Dialog.ShowMessageBox("没能写入文件，请检查文件夹");
            return;
        }

        Dialog.ShowMessageBox("已保存");
    }

    /// <summary>Chooses an option. With a negative index none is chosen, so that choosing the first one raises the event, too.</summary>
    internal static void Choose(Dropdown dropdown, int index)
    {
        if (index < 0)
            dropdown.Value = -1;
        else
            Function.Vantor.SetDropdown(dropdown, index);
    }

    /// <summary>By its id, as the table may have changed since the list was filled.</summary>
    private int ChosenRow => Util.GetListIndexById(GetDropdownText(list), DataList);

    private void DeleteChosen()
    {
        int index = ChosenRow;
        if (index < 0)
            return;

        DataList.RemoveAt(index);
        SortEditorData();
        LoadDropdown(Math.Max(0, index - 1));
        OnSaveEditorData();
    }

    private bool Add(string no, bool isCopy)
    {
        if (no.Length == 0 || Util.GetListIndexById(no, DataList) >= 0)
        {
            Dialog.ShowMessageBox(no.Length == 0 ? "请填写编号" : "存在重复名称编号");
            return false;
        }

        Row = isCopy ? Function.DeepCopy(Row) : new T();
        Row.id = no;

        var added = Row;
        DataList.Add(added);
        SortEditorData();
        LoadDropdown(DataList.IndexOf(added));
        OnSaveEditorData();
        return true;
    }

    private void Fill(Action fill)
    {
        isFilling = true;
        try
        {
            fill();
        }
        finally
        {
            isFilling = false;
        }
    }
}
