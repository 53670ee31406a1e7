/*
 * Checks the people at the counter: their looks, skin colour, faces, gestures and talking. Make
 * builds a figure from the template and dresses it by InitPeople. The tests then start an
 * animation by call_ac, expression or PlaySay, advance the time and look which child objects are
 * active or where they stand. Many checks come in pairs, one during the movement and one after it,
 * because a figure has to return to its plain state by itself.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

namespace Game.Tests.Hall.Levels;

public sealed class FigureTests : PopupStage
{
    [Fact]
    public void Every_role_has_a_look_of_its_own_and_strangers_look_like_the_first_regular()
    {
        // The player has to exist before the roles can be read from the records.
        Gallery.HallPlayer.Make();
        var looks = Appearances.All;
        Assert.All(Records.RoleEditData!.datas, role => Assert.Contains(looks, look => look.name == role.id));
        // Joins the parts of each look to one text. If two looks were alike, there would be fewer
        // distinct texts than looks.
        Assert.Equal(looks.Length, looks.Select(look => string.Join(',', look.n_id)).Distinct().Count());
        Assert.Equal(Appearances.Of("A01").n_id, Appearances.Of("nobody").n_id);
        // A new figure stands far outside the view. Only the Come animation brings its neck to 0,
        // as the next test shows.
        Assert.All(looks, look => Assert.True(Make(look.name).GetNeck().X > 10000));
    }

    [Fact]
    public void A_figure_is_put_together_anew_and_takes_the_colour_of_its_skin()
    {
        var figure = Make("A01");
        figure.InitPeople("B02");
        // Dressing the figure a second time must replace the body and not add another.
        Assert.Single(figure.Object.Children);
        Assert.Equal(new SKColor(246, 235, 225), figure.Object.FindDeep("lian")!.Get<Sprite>()!.Tint);
        figure.Edit_Color(1);
        Assert.Equal(SKColors.White, figure.Object.FindDeep("zuo")!.Get<Sprite>()!.Tint);
        Assert.Null(people.FindHideChildGameObject(figure.Object, "nobody"));

        figure.call_ac((int)PeopleAnimateEnum.Come);
        World.Advance(1.5);
        Assert.Equal(0, figure.GetNeck().X, 0.2);
        Assert.Equal(1.2f, figure.Object.LocalScale.X, 0.001);
    }

    /// <summary>
    /// The plain face has the mouth "zui" and no lid, so an empty lid means that the eyes stay as
    /// they are.
    /// </summary>
    [Theory]
    [InlineData("2-0", "kaixin", "kaixinz")]
    [InlineData("3-0-sweat", "nanguo", "nanguoz")]
    [InlineData("7-3", "kaixin", "")] // a smile leaves the eyes alone
    [InlineData("0-2", "zui", "")]
    [InlineData("1", "zui", "")]
    public void A_face_shows_and_becomes_plain_again(string value, string mouth, string lid)
    {
        var figure = Make("D10");
        figure.call_ac((int)PeopleAnimateEnum.Come);
        World.Advance(1.2);
        figure.expression(value, auto: true, 6);
        World.Advance(0.5);
        Assert.Equal(mouth, Shown(figure, "lips"));
        Assert.Equal(lid, Shown(figure, "Skeleton (zyp)"));
        Assert.Equal(value.Contains("sweat"), figure.Object.FindDeep("mark") != null);
        // With auto the face goes back after a while, and the sweat mark must be removed with it.
        World.Advance(3.2);
        Assert.Equal("zui", Shown(figure, "lips"));
        Assert.Equal("", Shown(figure, "Skeleton (zyp)"));
        Assert.Null(figure.Object.FindDeep("mark"));
    }

    [Fact]
    public void A_nod_cancels_a_glance_and_brings_the_nose_back()
    {
        var figure = Make("D10");
        // The animation moves the parent of this skeleton, so its place is compared.
        var nose = figure.Object.FindDeep("Skeleton (bz)")!.Parent!;
        var rest = nose.LocalPosition;
        figure.call_ac((int)PeopleAnimateEnum.Right);
        figure.call_ac((int)PeopleAnimateEnum.Yes);
        World.Advance(0.15);
        Assert.True(nose.LocalPosition.Y < rest.Y);

        // Watches for 9 seconds. From the eighth round on, about 0.95 seconds after the nod began,
        // the nose must be at rest, and a glance that still ran would move it again.
        for (int i = 0; i < 90; i++)
        {
            World.Advance(0.1);
            if (i > 6)
                Assert.Equal(0, Vector3.Distance(rest, nose.LocalPosition), 0.0001);
        }
    }

    [Fact]
    public void Talking_ends_with_the_mouth_closed()
    {
        var figure = Make("D10");
        figure.PlaySay(6);
        World.Advance(0.05);
        // The closed mouth is hidden while the shapes for talking take turns. Those lie beside
        // "m1", and none may be left active at the end.
        Assert.False(figure.Object.FindDeep("Skeleton (zui)")!.ActiveSelf);
        World.Advance(4);
        Assert.True(figure.Object.FindDeep("Skeleton (zui)")!.ActiveSelf);
        Assert.All(figure.Object.FindDeep("m1")!.Parent!.Children, shape => Assert.False(shape.ActiveSelf));
    }

    /// <summary>
    /// Joins the names of the active children. None gives an empty text, and two at once give a
    /// name that matches no expectation.
    /// </summary>
    private static string Shown(people figure, string feature) =>
        string.Concat(figure.Object.FindDeep(feature)!.Children.Where(child => child.ActiveSelf).Select(child => child.Name));

    private people Make(string role)
    {
        var figure = World.Templates.Make("Prefabs/People/people").Get<people>()!;
        figure.InitPeople(role);
        return figure;
    }
}
