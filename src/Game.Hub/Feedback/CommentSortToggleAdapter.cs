using Engine;
using KVX;

namespace Dialog3D;

/// <summary>The tabs that sort the players' comments.</summary>
public sealed class CommentSortToggleAdapter : ToggleAdapter
{
    public CommentSortToggleAdapter(ToggleGroup group, IMediator owner) : base(group) =>
        Facade.RegisterCommand<ToggleCommentSortCommand>(Define.Command.Comment_ToggleSort, owner);

    public CommentSortType selectedType { get; private set; }

    public override void OnToggleChanged(ToggleGroup group, Toggle toggle, bool isOn)
    {
        if (!isOn)
            return;

        selectedType = toggle.Name switch
        {
            ToggleName.Recommend => CommentSortType.Recommend,
            ToggleName.Hot => CommentSortType.Hot,
            ToggleName.New => CommentSortType.New,
            _ => selectedType,
        };
        UpdateData();
    }

    public override void UpdateData() => SendCommand(Define.Command.Comment_ToggleSort, selectedType);

    public static class ToggleName
    {
        public const string Recommend = "recommend", Hot = "hot", New = "new";
    }
}
