using CookingScene;
using Engine;
using KVX;

/// <summary>Photographs a dish alone, into the folder where the kind of run expects it.</summary>
public sealed partial class Cooking_capture : Component
{
    /// <summary>The kind of photo that is shared; the others are those of <see cref="CookingType"/>.</summary>
    public const int ShareKind = 88;
    public const string SharePicture = "ShareImg/share.png";

    private const int PhotoLayer = 8;
    private const int UnseenLayer = 9;

    public Camera Pcamera { get; set; } = null!;

    /// <summary>The dish. What is drawn by this object itself stays out of the photo.</summary>
    public SceneObject? target { get; set; }

    /// <summary>The backdrop of a contest's photo.</summary>
    public SceneObject? background { get; set; }

    /// <summary>The note that a test run keeps with its photo.</summary>
    public string str { get; set; } = "";

    /// <summary>The file's name without its ending.</summary>
    public string ImgName { get; set; } = "";

    /// <summary>The moment as a name for a file.</summary>
    public static string FileTime => $"{World.Current.Time.Date.ToFileTime()}";

    /// <summary>Takes the photo and writes it. A photo that can't be written is missing, and the run goes on.</summary>
    /// <param name="size">Half the height of what is seen; the camera keeps its own when this is not above 0.</param>
    public void CameraCapture(int CookType, float size)
    {
        bool isContest = CookType == (int)CookingType.Challenge;
        using var photo = Shoot(size, isContest);
        string now = FileTime;
        if (ImgName.Length == 0)
            ImgName = now;

        string? path = CookType switch
        {
            (int)CookingType.Delivery => $"CookingImg/{ImgName}.png",
            (int)CookingType.Exhibition => $"ExhibitionImg/{ImgName}.png",
            (int)CookingType.Challenge => $"ChallengeImg/{ImgName}.jpg",
            (int)CookingType.Test => $"ExhibitionImg/{now}.png",
            ShareKind => SharePicture,
            _ => null,
        };
        if (path == null || !TryWrite(path, isContest ? photo.ToJpeg() : photo.ToPng()))
            return;

        if (CookType == (int)CookingType.Test)
            CookingRun.Write(run => run.tips += $"{now}@{str}####");
    }

    /// <summary>Puts all below an object on a layer, but for what is to stay unseen; the object itself goes on layer 0.</summary>
    public static void SetAllChildLayer(SceneObject root, int layer)
    {
        foreach (var part in Tree(root).Where(part => part.Layer != UnseenLayer))
            part.Layer = layer;

        root.Layer = 0;
    }

    /// <summary>False when the disk refuses the picture. An older one of that name is removed, lest it be taken for this.</summary>
    public static bool TryWrite(string path, byte[] picture)
    {
        try
        {
            FileUtil.WriteBytes(path, picture);
            return true;
        }
        catch (IOException failure)
        {
            Log.Warn($"The photo cannot be written: {failure.Message}");
            FileUtil.DeleteFile(path);
            return false;
        }
    }

    private static IEnumerable<SceneObject> Tree(SceneObject? root) => root == null ? [] : root.Children.SelectMany(Tree).Prepend(root);

    /// <param name="size">Half the height of what is seen; the camera keeps its own when this is not above 0.</param>
    private Texture Shoot(float size, bool isContest)
    {
        if (size > 0)
            Pcamera.Size = size;

        var layers = Tree(target).Concat(Tree(background)).Select(part => (part, part.Layer)).ToArray();
        if (target != null)
            SetAllChildLayer(target, PhotoLayer);
        foreach (var part in Tree(background))
            part.Layer = PhotoLayer;

        background?.ActiveSelf = isContest;
        Pcamera.Layers = 1u << PhotoLayer;
        using var shot = isContest ? World.Renderer.Capture(Pcamera, 1080, 776) : World.Renderer.Capture(Pcamera, 1024, 1024);
        background?.ActiveSelf = false;
        foreach (var (part, layer) in layers)
            part.Layer = layer;

        return Texture.From(shot);
    }
}
