/*
 * Compares the looks in the picture families with the game's tables, figures and models. Names
 * reads the rows of a table and Looks the numbered entries of a family, and Number links the two
 * through the last part of a picture's name. Where two drawings or models must differ, Shape turns
 * each into a hash and AssertDifferent looks for words with the same hash. The content index is
 * shared by the tests and only read.
 */
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text.Json;
using System.Xml.Linq;

namespace Engine.Tests;

/// <summary>A portrait and a figure of the cafe show the same cat or person.</summary>
public sealed class CharacterLookTests
{
    private static readonly ContentIndex content = ContentIndex.Locate();

    [Theory]
    [InlineData("Pictures/Cat/cats", "CatSource", "3d/Prefab/Rig/cat")]
    [InlineData("Pictures/People/guests", "CustomerSource", "3d/Prefab/Char/Girl/new/cust")]
    [InlineData("Pictures/People/staff", "WaiterSource", "3d/Prefab/Char/Girl/new/clerk")]
    public void EachRowHasItsLookAndItsFigure(string family, string table, string figure)
    {
        using var world = new World(content);
        // Both sides become sorted lists of "id name", so a missing, extra or doubled look fails
        // as well as a wrong name. The order is that of text, with 10 before 2, which does no harm
        // as long as both sides are sorted alike.
        var rows = Names($"Davo3V/Config/{table}").Select(r => $"{r.Id} {r.Name}").Order();

        // The comment behind a look tells whose it is.
        Assert.Equal(rows, Looks(family).Select(l => $"{Number(l)} {((XComment)l.NextNode!).Value.Trim()}").Order());
        Assert.All(Looks(family), l => Assert.True(world.Templates.Exists(figure + Number(l))));
    }

    /// <summary>Guests have other numbers in the talks than in the cafe, but the same face.</summary>
    [Theory]
    [InlineData("Config/data_roles")]
    [InlineData("Config/customer")]
    public void GuestsKeepTheirFaceElsewhere(string table)
    {
        var pictures = new PictureLibrary(Path.Combine(content.Folder, "Pictures"));
        // The name is the only link between the tables, as the ids differ. ToDictionary throws if
        // two guests share a name, and rows whose name is not among the guests are passed over.
        var guests = Names("Davo3V/Config/CustomerSource").ToDictionary(r => r.Name, r => r.Id);
        Assert.All(Names(table).Where(r => guests.ContainsKey(r.Name)), r =>
            Assert.Same(pictures.Load($"People/Guest/{guests[r.Name]}"), pictures.Load($"Sprites/RoleHead/custumerDlg/{r.Id}")));
    }

    /// <summary>The game moves these people as women, whatever they look like.</summary>
    [Theory]
    [InlineData("Pictures/People/guests", "5 9 11 12 14 16 18 19 20 31 32 33 34 35 36 39 40 41 42 43 45 46 49 50 54 55 56 57 58 60")]
    [InlineData("Pictures/People/staff", "2 5 8 11 14 15 16 17 18 19")]
    public void PeopleLookAsTheyMove(string family, string women) =>
        Assert.Equal(women.Split(' ').Order(), Looks(family).Where(l => (string?)l.Attribute("gender") == "girl").Select(Number).Order());

    [Theory]
    [InlineData("Cat/face", "Models/Cat", "pattern mouth ears coat tail wears", "Pictures/Cat/cats")]
    [InlineData("People/face", "Models/Guest", "gender age style dress wears", "Pictures/People/guests", "Pictures/People/staff")]
    public void DrawingAndModelShowEachWord(string face, string model, string keys, params string[] families)
    {
        var drawing = PictureDrawing.Read(() => File.OpenRead(content.Find($"Pictures/{face}", ContentKind.Picture)!), face);
        foreach (string key in keys.Split(' '))
        {
            // Only words that some look really uses are compared, each once. A key that no look
            // carries gives an empty list and passes.
            string[] words = families.SelectMany(Looks).Select(l => (string?)l.Attribute(key)).OfType<string>().Distinct().ToArray();
            AssertDifferent(words, word => Shape(new ModelLibrary(content).Read($"{model} {key}={word}")));

            // Tails are seen on the sitting figure only.
            if (key != "tail")
                AssertDifferent(words, word => Shape(drawing, new() { [key] = word }));
        }
    }

    /// <summary>Half of what a cat tells the player is told with closed eyes.</summary>
    [Fact]
    public void ClosedEyesStandOutAgainstTheFur()
    {
        const double Least = 2;
        // A look without a lash of its own takes the value of the model's "lash" parameter, so
        // that one has to stand out against the fur too.
        string usual = (string)XDocument.Load(content.Find("Models/Cat", ContentKind.Model)!).Descendants("Param")
            .First(parameter => (string?)parameter.Attribute("name") == "lash").Attribute("value")!;
        Assert.All(Looks("Pictures/Cat/cats"), look =>
            Assert.True(Contrast((string?)look.Attribute("lash") ?? usual, (string)look.Attribute("fur")!) >= Least, Number(look)));

        // Gives the ratio of the lighter to the darker colour, from 1 for equal colours to 1.05 /
        // 0.05 = 21 for black on white. Sorting puts the darker one first, so the order of the
        // arguments does not matter.
        static double Contrast(string one, string other)
        {
            double[] light = [.. new[] { one, other }.Select(color => SkiaSharp.SKColor.Parse(color)).Select(Light).Order()];
            return (light[1] + 0.05) / (light[0] + 0.05);
        }

        static double Light(SkiaSharp.SKColor color) =>
            0.2126 * Linear(color.Red) + 0.7152 * Linear(color.Green) + 0.0722 * Linear(color.Blue);

        static double Linear(byte value) => Math.Pow(value / 255.0, 2.2);
    }

    /// <summary>
    /// Expects an object with an array "datas" whose rows hold id and name as JSON strings;
    /// GetString throws on a number. The rows are copied into an array because the document is
    /// disposed on return.
    /// </summary>
    private static (string Id, string Name)[] Names(string table)
    {
        using var json = JsonDocument.Parse(content.ReadText(table)!);
        return [.. json.RootElement.GetProperty("datas").EnumerateArray()
            .Select(r => (r.GetProperty("id").GetString()!, r.GetProperty("name").GetString()!))];
    }

    /// <summary>The looks of those who stand in a table. Whoever shows new players around has a name in place of a number.</summary>
    private static IEnumerable<XElement> Looks(string family) =>
        XDocument.Load(content.Find(family, ContentKind.PictureFamily)!).Descendants("picture")
            .Where(look => char.IsAsciiDigit(Number(look)[0]));

    /// <summary>
    /// Gives the part after the last slash, or the whole name if there is none. It stays a string,
    /// since some looks have a name here.
    /// </summary>
    private static string Number(XElement look) => ((string)look.Attribute("name")!).Split('/')[^1];

    /// <summary>
    /// Groups the words by what they show and reports each group of two or more as "a = b", so a
    /// failure names the words that cannot be told apart.
    /// </summary>
    private static void AssertDifferent(string[] words, Func<string, string> show) =>
        Assert.Empty(words.GroupBy(show).Where(same => same.Count() > 1).Select(same => string.Join(" = ", same)));

    /// <summary>
    /// Hashes the vertices of each surface in order. Models that differ only in something outside
    /// their vertices count as the same.
    /// </summary>
    private static string Shape(Model model) =>
        string.Join(' ', model.Surfaces.Select(s => Convert.ToHexString(SHA256.HashData(MemoryMarshal.AsBytes(s.Mesh.Vertices.AsSpan())))));

    /// <summary>
    /// Draws with the given values, and whatever the callback is asked for comes back as an empty
    /// group. Two words therefore differ only if the drawing's own shapes differ at 100 by 100
    /// pixels.
    /// </summary>
    private static string Shape(PictureDrawing drawing, Dictionary<string, string> values)
    {
        using var image =
            drawing.Draw("face", values, (_, _, _, _) => new XElement(XName.Get("g", "http://www.w3.org/2000/svg"))).Rasterize(100, 100);
        using var pixels = image.PeekPixels();
        return Convert.ToHexString(SHA256.HashData(pixels.GetPixelSpan()));
    }
}
