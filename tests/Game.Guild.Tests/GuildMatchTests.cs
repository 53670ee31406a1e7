using Dialog3D;
using Gloabal;

namespace Game.Guild.Tests;

public sealed class GuildMatchTests
{
    [Fact]
    public void A_board_is_played_with_the_pointer_and_its_harvest_goes_to_player_and_guild()
    {
        using var stage = new GuildMatchStage();
        float multiple = GuildMatchStage.Match.CurRandomMutple;
        Assert.Contains(Define.UIName.GuildActiveUIForm, GuildMatchStage.Forms);
        Assert.InRange(multiple, 1.1f, 1.5f);
        stage.Tap("BtnStart");
        Assert.Equal([Define.UIName.GuildMatchPauseUIForm], GuildMatchStage.Forms);
        stage.PlayOut();
        int expected = (int)((GuildMatchStage.Board!.TargetSum * multiple) + .5f);
        Assert.True(expected > 0);
        stage.Hub.TapWorld("ActivitieUIobj/结算单/btn_ok", 1);

        Assert.Equal(expected, GuildMatchStage.Money(GuildMatchStage.Reward));
        Assert.Equal((expected, 1), (GuildMatchStage.Match.GetMyDevoteInGuild(), GuildMatchStage.Match.CurDayJoinTimes));
        Assert.Contains(Define.UIName.GuildActiveUIForm, GuildMatchStage.Forms);
        Assert.True(GuildMatchStage.Board!.startok && GuildMatchStage.Board.Step > 20);
    }
}
