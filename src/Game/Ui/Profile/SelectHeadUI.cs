namespace Dialog3D;

/// <param name="isCurrent">The stored head, where <paramref name="isSelect"/> is the one marked in the dialog.</param>
/// <param name="headId">Kind and id, such as "1,5" for the cat with the id 5. See <see cref="Gloabal.Rule.LoadHeadSpriteById"/>.</param>
/// <param name="buyTime">When the cat, staff or guest that it shows came to the player, in Unix seconds. The newest come first.</param>
public sealed record HeadViewInfo(string headId, bool isUnlock, bool isCurrent, bool isSelect, long buyTime);

public sealed record SelectHeadViewData(string selectHeadId, List<HeadViewInfo> headList);

/// <summary>The faces that a player may wear: two for everybody, and all cats, staff and guests of their own.</summary>
public sealed class SelectHeadUI : PictureChooser<SelectHeadUIMediator>;
