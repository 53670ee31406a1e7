/*
 * Checks two ways of turning objects into JSON and back on one set of sample types. RecordJson
 * works on fields and drops what it cannot hold, while ObjectJson also carries dictionaries,
 * properties and nulls, and can give a JsonTree for text without a type. Some tests write a
 * sample, compare the text and read it back; others feed in loose or broken text. The expected
 * strings spell out member order and default values, so reordering or changing fields of Cat or
 * Owned breaks them.
 */
using System.Numerics;

namespace Engine.Tests;

public class JsonTests
{
    public enum Grade
    {
        Iron = 1,
        Gold = 4,
    }

    [Serializable]
    public class Owned
    {
        public string id = "";
        public int count;
    }

    [Serializable]
    public struct Pair<TKey, TValue>
    {
        public TKey Key;
        public TValue Value;
    }

    [Serializable]
    public class Cat : Owned
    {
        public string nickname = "小猫";
        public string? note;
        public float mood = 0.1f;
        public bool isNew = true;
        public Grade grade = Grade.Iron;
        public List<int> actions = [3];
        public Owned[] toys = [];
        public Pair<string, int> tick;
        public Vector2 place = new(1, 2.5f);
        public Dictionary<string, int> friends = new() { ["咪咪"] = 2 };
        public Unmarked unmarked = new();
        public Cat? kitten;

        public int Age { get; set; } = 2;

        public int Months => Age * 12;
    }

    public class Unmarked
    {
        public int number = 7;
    }

    /// <summary>
    /// The set is kept out of the text, so the callbacks carry it through a list: BeforeWrite
    /// copies target into keys before the fields are written, and AfterRead rebuilds target once
    /// keys is filled.
    /// </summary>
    [Serializable]
    public class Table : IRecordCallbacks
    {
        public List<string> keys = [];
        [NonSerialized]
        public HashSet<string> target = [];

        public void BeforeWrite() => keys = [.. target];

        public void AfterRead() => target = [.. keys];
    }

    [Fact]
    public void The_record_codec_writes_fields_in_order_and_leaves_out_what_it_cannot_hold()
    {
        // The quotes inside the kitten's nickname have to be escaped on writing and come back
        // unchanged.
        var cat = new Cat { id = "12", toys = [new Owned { id = "球", count = 2 }], kitten = new Cat { nickname = "\"喵\"" } };

        string text = RecordJson.Write(cat);

        // Base fields come first, a null string is written as an empty one and an enum as its
        // number. Only the start is compared, up to where the kitten repeats the same fields.
        Assert.StartsWith(
            """{"id":"12","count":0,"nickname":"小猫","note":"","mood":0.1,"isNew":true,"grade":1,"actions":[3]"""
            + ""","toys":[{"id":"球","count":2}],"tick":{"Key":"","Value":0},"place":{"x":1,"y":2.5},"kitten":{""",
            text);
        Assert.DoesNotContain("friends", text);
        Assert.DoesNotContain("unmarked", text);
        Assert.DoesNotContain("Age", text);
        Assert.Equal("\"喵\"", RecordJson.Read<Cat>(text).kitten!.nickname);
        Assert.Equal(cat.place, RecordJson.Read<Cat>(text).place);
        // A list is accepted as a field, as actions shows, but not as the outermost value.
        Assert.Throws<NotSupportedException>(() => RecordJson.Write(new List<int> { 1 }));
    }

    [Fact]
    public void A_record_can_carry_more_than_its_fields()
    {
        string text = RecordJson.Write(new Table { target = ["a", "b"] });

        Assert.Equal("""{"keys":["a","b"]}""", text);
        Assert.Contains("b", RecordJson.Read<Table>(text).target);
    }

    [Fact]
    public void The_object_mapper_holds_dictionaries_properties_and_missing_values()
    {
        var cat = new Cat { Age = 5, kitten = new Cat(), friends = new() { ["花花"] = 9 } };

        string text = ObjectJson.Write(new Dictionary<string, object> { ["a"] = cat, ["b"] = 1 });
        var back = ObjectJson.Read<Dictionary<string, JsonTree>>(text)!;
        // This text still holds Months, which has no setter, so reading has to pass over it.
        var again = ObjectJson.Read<Cat>(back["a"].ToString())!;

        Assert.StartsWith("""{"a":{"Age":5,"Months":60,"id":"","count":0,""", text);
        Assert.Equal(5, again.Age);
        Assert.Equal(9, again.friends["花花"]);
        Assert.Equal(7, again.unmarked.number);
        Assert.Null(again.note);
        Assert.NotNull(again.kitten);
        Assert.Equal("[1,2]", ObjectJson.Write(new[] { 1, 2 }));
    }

    [Fact]
    public void Reading_keeps_defaults_skips_the_unknown_and_converts()
    {
        // Values come in the wrong type, out of order, with a comment and a trailing comma. "4"
        // becomes Grade.Gold, 1001 becomes "1001", 0 becomes false, and the empty string in
        // actions becomes 0.
        const string Text = """
            {
              "gone": { "deep": [1, { "x": null }] },
              "grade": "4", "count": "7", "id": 1001, "isNew": 0, "mood": "1.5", "nickname": null,
              "actions": ["1", 2.0, ""],
              "tick": { "Value": 3, "Key": "k" }, // a comment
            }
            """;

        foreach (var cat in new[] { RecordJson.Read<Cat>(Text), ObjectJson.Read<Cat>(Text)! })
        {
            Assert.Equal("1001", cat.id);
            Assert.Equal(7, cat.count);
            Assert.Equal(Grade.Gold, cat.grade);
            Assert.False(cat.isNew);
            Assert.Equal(1.5f, cat.mood);
            // The read list replaces the default [3] instead of adding to it.
            Assert.Equal([1, 2, 0], cat.actions);
            Assert.Equal("k", cat.tick.Key);
            Assert.Equal(3, cat.tick.Value);
            Assert.Equal(2, cat.Age);
        }

        // The two readers part ways on null: RecordJson keeps the default, ObjectJson stores the
        // null.
        Assert.Equal("小猫", RecordJson.Read<Cat>(Text).nickname);
        Assert.Null(ObjectJson.Read<Cat>(Text)!.nickname);
    }

    /// <summary>
    /// Lines and columns count from 1, and in characters rather than bytes: in the first row the
    /// two Chinese characters take one column each, which puts "count" at 20. Text that ends too
    /// soon is reported just past its last character.
    /// </summary>
    [Theory]
    [InlineData("{\n  \"nickname\": \"小猫\" \"count\": 1 }", 2, 20)]
    [InlineData("{\n\n\"nickname\": \"小猫\", \"count\": \"many\"}", 3, 28)]
    [InlineData("{\"count\": 3000000000}", 1, 11)]
    [InlineData("{\"actions\": {}}", 1, 13)]
    [InlineData("{\"count\": 1", 1, 12)]
    [InlineData("", 1, 1)]
    public void A_broken_text_tells_where(string text, int line, int column)
    {
        var fault = Assert.Throws<JsonTextException>(() => ObjectJson.Read<Cat>(text));

        Assert.Equal(line, fault.Line);
        Assert.Equal(column, fault.Column);
    }

    [Fact]
    public void A_key_that_its_type_lacks_tells_where() =>
        Assert.Equal(2, Assert.Throws<JsonTextException>(() => ObjectJson.Read<Dictionary<Grade, int>>("{\n\"Unheard\": 1}")).Line);

    [Fact]
    public void A_tree_can_be_searched_and_edited()
    {
        var tree = ObjectJson.ReadTree("""{"b":4,"a":"名字","half":2.5,"list":[1,{"x":true}],"none":null}""");
        Assert.Equal(JsonKind.Int, tree["b"]!.Kind);
        Assert.Equal(JsonKind.Real, tree["half"]!.Kind);

        // The sum 4 + 3 turns into a number node, so the kind stays Int after the edit.
        tree["b"] = tree["b"]!.AsInt() + 3;
        tree["list"]!.Add("新");

        Assert.Equal("""{"b":7,"a":"名字","half":2.5,"list":[1,{"x":true},"新"],"none":null}""", tree.ToString());
        Assert.Equal(JsonKind.Int, tree["b"]!.Kind);
        Assert.Equal(JsonKind.Real, tree["half"]!.Kind);
        Assert.Equal(JsonKind.Text, tree["a"]!.Kind);
        Assert.True(tree["list"]![1]["x"]!.AsBool());
        Assert.Null(tree["missing"]?["deeper"]);
        Assert.Equal(7, tree["b"]!.AsInt());
        Assert.Equal("7", tree["b"]!.AsText());
        // The text is no number, so the fallback given to AsInt comes back.
        Assert.Equal(5, tree["a"]!.AsInt(5));
    }
}
