namespace Dialog3D;

/// <param name="isCurrent">The stored head, where <paramref name="isSelect"/> is the one marked in the dialog.</param>
public sealed record HeadViewInfo(string headId, bool isUnlock, bool isCurrent, bool isSelect, long buyTime);

public sealed record SelectHeadViewData(string selectHeadId, List<HeadViewInfo> headList);

/// <summary>The faces that a player may wear: two for everybody, and all cats, staff and guests of their own.</summary>
public sealed class SelectHeadUI : PictureChooser<SelectHeadUIMediator>;
