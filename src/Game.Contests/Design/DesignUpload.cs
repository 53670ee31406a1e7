using System.Globalization;
using CookingScene;
using Davo3VScene;
using Dialog3D;
using Engine;
using Gloabal;

namespace RareviZudiriMatchScene;

/// <summary>
/// Sends the photo that the kitchen has left. Photo and contest wait in the player's folder until the server has taken them, so a design
/// outlives a lost connection and a closed game. Prize and fee follow the server's answer, so each comes once.
/// </summary>
internal sealed class DesignUpload(RareviZudiriMatchDataProxy proxy)
{
    private const string Photo = "ChallengeImg/img.jpg";
    private const string IsSettling = "0";
    private const string Failed = "上传作品失败，请检查您的网络后重试！";
    private const string Kept = "网络还是不通，作品先替你收好了\n下次来设计大赛时会再次上传";
    private const int MostRetries = 4;

    private const string Missing = "照片没能存下来，作品没有参赛\n设计之证还在，再设计一次吧";
    private const string Held = "作品的照片正被别的程序占用\n下次来设计大赛时会再次上传";

    /// <summary>Shown to somebody who comes after the end of a theme.</summary>
    internal const string Late = "这个主题的投稿已经截止了，下次早一点来吧！";

    private static PlayerFiles Files => World.Current.Platform.Files;

    private static CookingProxy Cooking => Facade.GetInstance().InstanceProxy<CookingProxy>();

    /// <summary>Whether the photo of a design waits to be sent.</summary>
    public static bool HasPhoto => Files.Exists(Photo);

    private RareviZudiriMatchArchiveProxy Archive => proxy.archiveProxy;

    public static byte[]? LoadDesignInfo()
    {
        byte[]? photo = Files.Read(Photo);
        if (photo != null)
            Engine.Log.Info($"图片数组{photo.Length}");

        return photo;
    }

    /// <returns>False when the photo can't be deleted, as another program holds it.</returns>
    public static bool ClearDesignInfo()
    {
        try
        {
            Files.Delete(Photo);
            return true;
        }
        catch (IOException failure)
        {
            Engine.Log.Warn($"The design's photo stays: {failure.Message}");
            return false;
        }
    }

    public void Send(DesignMatch? match)
    {
        proxy.uploadFailCount = 0;
        if (match == null || !TryLoad(out byte[] photo))
        {
            Engine.Log.Info("未发现 您的作品||为找到参赛存档");
            return;
        }

        var data = proxy.data;
        var run = Cooking.data;
        Engine.Log.Info($"{(IsNew(match) ? "新作品" : "修改作品")} 作品是否拉花：{run.isShit}");
        Facade.GetInstance().SendInstanceCommand<ShowDialogCommand>(Dialog3D.Define.UIName.Waiting);

        var info = new DesginInfo
        {
            uid = data.uid,
            names = data.nick,
            headid = data.headid,
            labels = match.mathcName,
            labelid = match.matchId,
            serverid = data.serverid.ToString(CultureInfo.InvariantCulture),
            fileName = "img.jpg",
            oldImgpath = match.imgPath,
            arrTextue = photo,
            sutype = run.isShit.ToString(CultureInfo.InvariantCulture),
            maketype = match.maketype,
        };
        WWWTextureMgr.Instance.UpLoadPicture(info, reply => Settle(match, reply), Retry);
    }

    /// <summary>Tells the player when the kitchen has left no photo of a finished design, or another program holds it.</summary>
    private bool TryLoad(out byte[] photo)
    {
        photo = [];
        try
        {
            photo = LoadDesignInfo() ?? [];
        }
        catch (IOException failure)
        {
            Engine.Log.Warn($"The design's photo can't be read: {failure.Message}");
            RareviZudiriMatchDataProxy.ShowBox(Held);
            return false;
        }

        if (photo.Length == 0 && Cooking.data is { type: CookingType.Challenge, win: true })
        {
            Archive.SaveSlectMatchItem(null, addJoinNums: false);
            RareviZudiriMatchDataProxy.ShowBox(Missing);
        }

        return photo.Length > 0;
    }

    private static bool IsNew(DesignMatch match) => string.IsNullOrEmpty(match.imgPath);

    private void Settle(DesignMatch match, string reply)
    {
        Facade.GetInstance().SendInstanceCommand<CloseDialogCommand>(Dialog3D.Define.UIName.Waiting);
        Engine.Log.Info("上传---res" + reply);
        string[] parts = reply.Split(',');
        if (reply == IsSettling)
        {
            Archive.SaveSlectMatchItem(null, addJoinNums: false);
            RareviZudiriMatchDataProxy.ShowBox(match.HasEnded ? Late : RareviZudiriMainUIFormMediator.Settling);
            ClearDesignInfo();
        }
        else if (!long.TryParse(parts[0], CultureInfo.InvariantCulture, out long designTime))
        {
            Retry(Failed);
        }
        else
        {
            // Before anything can fail. A design that is still remembered is sent again at the next visit, and costs and pays again.
            Archive.SaveSlectMatchItem(null, addJoinNums: true);
            if (IsNew(match))
                Enter(match, designTime);

            Facade.GetInstance().SendInstanceCommand<Davo3V4GuideCommand>(Davo3V4GuideCommand.CheckGuide, GuideType.Sweet1);
            if (IsNew(match))
                ShowEntry(match);

            ShareWithGuild(parts.ElementAtOrDefault(1));
            Engine.Log.Info($"参赛id：{match.matchId},name:{match.mathcName}");
            ClearDesignInfo();
            Engine.Log.Info("恭喜你 作品上传成功-------");
        }
    }

    /// <summary>A first design earns the prize for taking part, and costs the tickets.</summary>
    private void Enter(DesignMatch match, long designTime)
    {
        Engine.Log.Info("prize：" + match.joinedPrize);
        proxy.SaveAwd(match.joinedPrize);
        proxy.data.designTicket = VoteResult.Number(match.nTicket);
        match.designTime = designTime;
        Archive.SaveJoinedList(match);
        KVX.Rule.Task.MakeStatistics(TaskType.Count_Reset_Join_SweetMatch, 1);
    }

    private void ShowEntry(DesignMatch match)
    {
        Facade.GetInstance().SendCommand(ProConst.Notify.COMMAND_ShowAwdDialog, match);

        // The list of themes may be open. A second design for this one would cost the tickets again.
        proxy.data.designThemeResponse?.STE?.RemoveAll(theme => theme.id == match.matchId);
        Facade.GetInstance().SendNotification(ProConst.Notify.COMMAND_ShowAllMatch, proxy.data);
    }

    /// <summary>Shows the design to the guild, if the player asked for it in the kitchen.</summary>
    private static void ShareWithGuild(string? picture)
    {
        var run = Cooking.data;
        if (run.onShare != 0)
            return;

        Engine.Log.Info($"cookingProxy.data.onShare:{run.onShare}");
        run.onShare = -1;
        Cooking.Save();

        if (picture != null)
            DesignShare.Send(picture, run.designTheme, _ => { });
    }

    /// <summary>After several failures the design is left for the next visit, which sends it again.</summary>
    private void Retry(string error)
    {
        Engine.Log.Warn($"上传失败:{error}，重试次数：{proxy.uploadFailCount}");
        RareviZudiriMatchDataProxy.ShowBox(error, "重试", () =>
        {
            if (proxy.uploadFailCount > MostRetries)
                RareviZudiriMatchDataProxy.ShowBox(Kept);
            else
                WWWTextureMgr.Instance.ReUploadImg();
        });
        proxy.uploadFailCount++;
    }
}
