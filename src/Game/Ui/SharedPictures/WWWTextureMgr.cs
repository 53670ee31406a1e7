using System.Collections;
using System.Runtime.CompilerServices;
using Dialog3D;
using Engine;
using KVX;

namespace RareviZudiriMatchScene;

/// <summary>
/// Sends photos of designs to the server, and shows the designs that lie there. What was downloaded is kept for as long as the scene.
/// </summary>
public sealed partial class WWWTextureMgr : QVFW.SingletonMono<WWWTextureMgr>
{
    /// <summary>What a download reports when its picture is shown.</summary>
    public const string Shown = "1";

    private const string NotShown = "0";
    private const string StandIn = "Shop/nophoto";
    private const int LargestFile = 4 << 20;
    private const int LongestSide = 4096;
    private const int MostDecoded = 32;

    /// <summary>The path that each image is to show. A picture that comes later than the next wish stays away.</summary>
    private readonly ConditionalWeakTable<Image, string> wanted = [];

    /// <summary>The pictures shown last, the newest at the end. A list that scrolls back to one needn't decode it again.</summary>
    private readonly List<(string Path, Texture? Picture)> decoded = [];

    public Action<string>? uploadSucess { get; set; }

    /// <summary>Gets a message for the player.</summary>
    public Action<string>? upLoadFail { get; set; }

    public Action<string>? downLoadCallBack { get; set; }

    /// <summary>Takes the photos of new designs.</summary>
    public string url { get; } = HttpManager.URL_ZODIZI_HOST + "index.php/index/Tovceshi/uploadnew_formal.html";

    /// <summary>Takes a photo in the place of an earlier one.</summary>
    public string urlUpdate { get; } = HttpManager.URL_ZODIZI_HOST + "index.php/index/Tovceshi/uploadupdate_formal.html";

    public string imgUrl { get; } = HttpManager.URL_ZODIZI_HOST;

    public string downloadpath { get; } = "uploads/";

    /// <summary>The files as they came, by their path on the server.</summary>
    public Dictionary<string, byte[]> textureCatche { get; } = [];

    /// <summary>Where the last upload went. <see cref="ReUploadImg"/> sends <see cref="preForm"/> there again.</summary>
    public string? preUrl { get; private set; }

    public NetForm? preForm { get; private set; }

    /// <summary>The caller has opened the waiting dialog, and closes it when all went well.</summary>
    public void UpLoadPicture(DesginInfo info, Action<string>? sucess, Action<string>? fail)
    {
        uploadSucess = sucess;
        upLoadFail = fail;

        var form = new NetForm();
        form.Add("uid", $"{info.uid}");
        form.Add("names", info.names ?? "");
        form.Add("headid", info.headid ?? "");
        form.Add("labels", info.labels ?? "");
        form.Add("labelid", info.labelid ?? "");
        form.Add("serverid", info.serverid ?? "");
        form.Add("sutype", info.sutype ?? "");
        form.Add("maketype", info.maketype ?? "");

        bool isChange = !string.IsNullOrEmpty(info.oldImgpath);
        if (isChange)
            form.Add("imgpath", info.oldImgpath!);

        form.AddFile("image", info.fileName ?? "", info.arrTextue ?? []);
        Run(PostImage(isChange ? urlUpdate : url, form));
    }

    public IEnumerator PostImage(string? url, NetForm? form)
    {
        if (string.IsNullOrEmpty(url) || form == null)
        {
            CloseWaiting();
            yield break;
        }

        preUrl = url;
        preForm = form;
        var request = new NetRequest(HttpMethod.Post, url) { Form = form }.Send();
        yield return Wait.While(() => !request.IsOver);

        if (request.Response is { IsSuccess: true } answer)
        {
            uploadSucess?.Invoke(answer.Text);
            yield break;
        }

        CloseWaiting();
        upLoadFail?.Invoke("上传作品失败，请检查您的网络后重试！");
    }

    private static void CloseWaiting() => Facade.GetInstance().SendInstanceCommand<CloseDialogCommand>(Dialog3D.Define.UIName.Waiting);

    /// <summary>Sends the last upload once more.</summary>
    public void ReUploadImg()
    {
        Facade.GetInstance().SendInstanceCommand<ShowDialogCommand>(Dialog3D.Define.UIName.Waiting);
        Run(PostImage(preUrl, preForm));
    }

    /// <summary>Shows a design on the image of an object.</summary>
    /// <param name="path">Where it lies below the server's folder of uploads.</param>
    /// <param name="call">Called with <see cref="Shown"/>, or with an error text.</param>
    public void DownLoadCommonTexture(string? path, SceneObject target, Action<string>? call = null)
    {
        if (string.IsNullOrEmpty(path))
        {
            Engine.Log.Error("url不合法!");
            return;
        }

        string key = KeyOf(path);
        var image = target.Get<Image>() ?? throw new ArgumentException($"{target} has no image", nameof(target));
        wanted.AddOrUpdate(image, key);

        if (textureCatche.ContainsKey(key))
        {
            Show(Recall(key), image);
            call?.Invoke(Shown);
            return;
        }

        Run(LoadImage(imgUrl + downloadpath + key, target, call));
    }

    private static string KeyOf(string path) => path.Replace('\\', '/');

    public IEnumerator LoadImage(string url, SceneObject target, Action<string>? call)
    {
        if (string.IsNullOrEmpty(url))
        {
            call?.Invoke("url 不合法");
            yield break;
        }

        var request = new NetRequest(HttpMethod.Get, url).Send();
        yield return Wait.While(() => !request.IsOver);

        if (request.Response is not { IsSuccess: true } answer)
        {
            Engine.Log.Warn("下载失败：" + ErrorOf(request));
            call?.Invoke(ErrorOf(request));
            yield break;
        }

        string key = url[(url.IndexOf(downloadpath, StringComparison.Ordinal) + downloadpath.Length)..];

        // A large photo takes longer to decode than a picture of the game may take.
        var decoding = new TaskCompletionSource<Texture?>();
        World.Platform.Workers.Run(() => decoding.SetResult(Decode(answer.Data)));
        yield return Wait.While(() => !decoding.Task.IsCompleted);
        if (textureCatche.TryAdd(key, answer.Data))
            Remember(key, decoding.Task.Result);

        if (target.Alive()?.Get<Image>() is not { } image || !wanted.TryGetValue(image, out string? last) || last != key)
        {
            call?.Invoke(NotShown);
            yield break;
        }

        Show(Recall(key), image);
        call?.Invoke(Shown);
    }

    private static string ErrorOf(NetRequest request) => request.Response is { } answer ? $"HTTP {answer.StatusCode}" : $"{request.State}";

    private static Texture? Decode(byte[] file) => file.Length <= LargestFile ? Texture.Decode(file, LongestSide) : null;

    private void Remember(string key, Texture? picture)
    {
        decoded.Add((key, picture));
        if (decoded.Count <= MostDecoded)
            return;

        decoded[0].Picture?.Dispose();
        decoded.RemoveAt(0);
    }

    /// <summary>The picture of a file that was downloaded, which counts as the one shown last from now on.</summary>
    private Texture? Recall(string key)
    {
        Texture? picture;
        int place = decoded.FindIndex(known => known.Path == key);
        if (place < 0)
        {
            picture = GetTexture2dByKey(key);
        }
        else
        {
            picture = decoded[place].Picture;
            decoded.RemoveAt(place);
        }

        Remember(key, picture);
        return picture;
    }

    /// <summary>
    /// A new picture of a file that was downloaded; null for a path that wasn't, and for what is no picture or a huge one.
    /// </summary>
    public Texture? GetTexture2dByKey(string key) => textureCatche.GetValueOrDefault(key) is { } file ? Decode(file) : null;

    private static void Show(Texture? texture, Image image)
    {
        if (texture != null)
            image.Picture = texture.Picture;
        else
            image.Source = StandIn;
    }

    /// <summary>Whether this picture is the last that was asked for on an image, and hasn't come yet.</summary>
    public bool IsAwaited(string? path, SceneObject target) =>
        target.Alive() != null && wanted.TryGetValue(target.Get<Image>()!, out string? last) && last == KeyOf(path ?? "")
            && !textureCatche.ContainsKey(last);
}

/// <summary>A photo to upload, with whose it is and what for.</summary>
public struct DesginInfo
{
    public int uid;

    /// <summary>The player's nickname.</summary>
    public string? names;
    public string? headid;

    /// <summary>The name of the theme that the design is for.</summary>
    public string? labels;

    /// <summary>The id of that theme.</summary>
    public string? labelid;
    public string? serverid;
    public string? fileName;

    /// <summary>The picture of the design that this one replaces; empty for a new design.</summary>
    public string? oldImgpath;

    /// <summary>The photo itself, as a file.</summary>
    public byte[]? arrTextue;

    /// <summary>"1" for a design that was made with hardly any work, else "0".</summary>
    public string? sutype;

    /// <summary>What the theme asks to be made, by its number.</summary>
    public string? maketype;
}
