/*
 * Checks how pictures get from the server to a scene object. DownLoadCommonTexture looks in
 * textureCatche first, asks the server if it finds nothing there, puts the result on the target's
 * Image and tells a callback "1" or "0". Requests are answered during game.Tick, so a test sends
 * one, ticks and then looks. The last test needs no server and checks the arithmetic of shrinking.
 */
using System.Net;
using Engine;
using KVX;
using QVFW;
using RareviZudiriMatchScene;

namespace LocalServer.Tests;

public sealed class PictureTests : IDisposable
{
    private readonly GameWithServer game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_neighbours_design_is_shown_and_kept_for_the_scene()
    {
        var target = new SceneObject("photo");
        var image = target.Add<Image>();
        var heard = new List<string>();
        var pictures = WWWTextureMgr.Instance;

        // The backslashes become slashes in the cache key, so the second call finds the same entry
        // under the other spelling.
        pictures.DownLoadCommonTexture(@"design\204501\2\1001.jpg", target, heard.Add);
        Assert.Empty(heard);
        game.Tick();
        game.Tick();
        Assert.Equal(["1"], heard);
        Assert.Equal(540, image.Picture!.Width);
        Assert.Equal(388, image.Picture.Height);
        Assert.Equal(["design/204501/2/1001.jpg"], pictures.textureCatche.Keys);

        // With the net off and no further Tick, the second "1" can only come from the cache,
        // within the call itself.
        SysConfig.NetOn = false;
        pictures.DownLoadCommonTexture("design/204501/2/1001.jpg", target, heard.Add);
        Assert.Equal(["1", "1"], heard);
        // An empty path ends without any callback, so the count stays at two.
        pictures.DownLoadCommonTexture("", target, heard.Add);
        Assert.Equal(2, heard.Count);
    }

    [Fact]
    public void Robots_have_heads()
    {
        var heads = ((string[])["img/nan/7.jpg", "img/tz/40008.jpg"])
            .Select(path => new NetRequest(HttpMethod.Get, HttpManager.URL_ZODIZI_HOST + path).Send()).ToList();
        game.Tick();
        Assert.All(heads, head => Assert.Equal(160, Texture.Decode(head.Response!.Data)!.Picture.Width));
        // The bytes must differ, or one picture given out for both robots would pass.
        Assert.NotEqual(heads[0].Response!.Data, heads[1].Response!.Data);
    }

    /// <summary>
    /// The first two look like designs and are still refused. The others name other folders, some
    /// climbing up with dots that are written plainly or as %2e.
    /// </summary>
    [Theory]
    [InlineData("design/1/6/1001.jpg")]
    [InlineData("design/1/2/9.jpg")]
    [InlineData("design/../players.json")]
    [InlineData("%2e%2e/LocalServer/players.json")]
    [InlineData("photo/1/%2e%2e/%2e%2e/players.json")]
    [InlineData("LocalServer/players.json")]
    public void Only_designs_are_given_out(string path)
    {
        game.Register();
        var request = new NetRequest(HttpMethod.Get, HttpManager.URL_ZODIZI_HOST + "uploads/" + path).Send();
        game.Tick();
        Assert.Equal((int)HttpStatusCode.NotFound, request.Response!.StatusCode);
    }

    [Fact]
    public void What_is_no_picture_gets_a_stand_in_and_a_late_one_stays_away()
    {
        var target = new SceneObject("photo");
        var image = target.Add<Image>();
        var pictures = WWWTextureMgr.Instance;
        // Both entries go straight into the cache, so no Tick is needed. Three bytes can't be
        // decoded, while the second is a proper PNG that is refused for its width of 5000.
        pictures.textureCatche["broken.jpg"] = [1, 2, 3];
        pictures.textureCatche["huge.png"] = new Texture(5000, 2).ToPng();
        string? heard = null;

        foreach (string path in (string[])["broken.jpg", "huge.png"])
        {
            image.Picture = null;
            pictures.DownLoadCommonTexture(path, target, text => heard = text);
            Assert.Equal("1", heard);
            Assert.Equal("Shop/nophoto", image.Source);
        }

        pictures.DownLoadCommonTexture("design/204501/2/1001.jpg", target, text => heard = text);
        // This call gives the target another picture while the download is still open. The late
        // answer must then report "0" and leave the image alone.
        pictures.DownLoadCommonTexture("broken.jpg", target);
        game.Tick();
        game.Tick();
        Assert.Equal("0", heard);
        Assert.Equal("Shop/nophoto", image.Source);
    }

    [Fact]
    public void Pictures_shrink_by_mixing_or_by_picking_their_points()
    {
        var wide = new Texture(1000, 800);
        wide.Fill(new(10, 200, 30));
        using var small = Texture.Decode(WWWTextureMgr.GetCompressImage(wide.ToPng(), 300))!;
        // The longer side becomes 300, a factor of 0.3, and the height follows: 800 * 0.3 = 240.
        Assert.Equal(300, small.Width);
        Assert.Equal(240, small.Height);

        var steps = new Texture(4, 1);
        steps.Write(0, 0, 4, 1, [new(0, 0, 0), new(100, 0, 0), new(200, 0, 0), new(250, 0, 0)]);
        var picked = WWWTextureMgr.CopyOrCutTexture(steps);
        var mixed = WWWTextureMgr.CopyOrCutTexture(steps);
        TextureCompress.Point(ref picked, 2, 3);
        TextureCompress.Bilinear(ref mixed, 2, 3);
        // Picking takes the points 0 and 2 of the four, so red is 0 and 200. Mixing puts the
        // second point halfway between 100 and 200, which gives 150. The only row is stretched to
        // three, so row 2 shows the same colours.
        Assert.Equal([0, 200], picked.Read(0, 2, 2, 1).Select(color => (int)color.Red));
        Assert.Equal([0, 150], mixed.Read(0, 2, 2, 1).Select(color => (int)color.Red));
    }
}
