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

    public static void ClearDesignInfo() => Files.Delete(Photo);

    public void Send(DesignMatch? match)
    {
        proxy.uploadFailCount = 0;
        if (LoadDesignInfo() is not { Length: > 0 } photo || match == null)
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

    private static bool IsNew(DesignMatch match) => string.IsNullOrEmpty(match.imgPath);

    private void Settle(DesignMatch match, string reply)
    {
        Facade.GetInstance().SendInstanceCommand<CloseDialogCommand>(Dialog3D.Define.UIName.Waiting);
        Engine.Log.Info("上传---res" + reply);
        string[] parts = reply.Split(',');
        if (reply == IsSettling)
        {
            RareviZudiriMatchDataProxy.ShowBox(match.HasEnded ? Late : RareviZudiriMainUIFormMediator.Settling);
            ClearDesignInfo();
            Archive.SaveSlectMatchItem(null, addJoinNums: false);
        }
        else if (!long.TryParse(parts[0], CultureInfo.InvariantCulture, out long designTime))
        {
            Retry(Failed);
        }
        else
        {
            Facade.GetInstance().SendInstanceCommand<Davo3V4GuideCommand>(Davo3V4GuideCommand.CheckGuide, GuideType.Sweet1);
            if (IsNew(match))
                Enter(match, designTime);

            ShareWithGuild(parts.ElementAtOrDefault(1));
            Engine.Log.Info($"参赛id：{match.matchId},name:{match.mathcName}");
            ClearDesignInfo();
            Archive.SaveSlectMatchItem(null, addJoinNums: true);
            Engine.Log.Info("恭喜你 作品上传成功-------");
        }
    }

    /// <summary>A first design earns the prize for taking part, and costs the tickets.</summary>
    private void Enter(DesignMatch match, long designTime)
    {
        Engine.Log.Info("prize：" + match.joinedPrize);
        proxy.SaveAwd(match.joinedPrize);
        Facade.GetInstance().SendCommand(ProConst.Notify.COMMAND_ShowAwdDialog, match);
        proxy.data.designTicket = VoteResult.Number(match.nTicket);
        match.designTime = designTime;
        Archive.SaveJoinedList(match);

        // The list of themes may be open. A second design for this one would cost the tickets again.
        proxy.data.designThemeResponse?.STE?.RemoveAll(theme => theme.id == match.matchId);
        Facade.GetInstance().SendNotification(ProConst.Notify.COMMAND_ShowAllMatch, proxy.data);
        KVX.Rule.Task.MakeStatistics(TaskType.Count_Reset_Join_SweetMatch, 1);
    }

    /// <summary>Shows the design to the guild, if the player asked for it in the kitchen.</summary>
    private static void ShareWithGuild(string? picture)
    {
        var run = Cooking.data;
        if (run.onShare != 0)
            return;

        Engine.Log.Info($"cookingProxy.data.onShare:{run.onShare}");
        if (picture != null)
            DesignShare.Send(picture, run.designTheme, _ => { });

        run.onShare = -1;
        Cooking.Save();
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
