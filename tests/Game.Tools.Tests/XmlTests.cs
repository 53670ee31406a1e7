/*
 * Checks RapidXmlParser and the NodeElement and NodeAttribute handles it gives out, with
 * System.Xml.Linq as the measure of what a text contains. The tests cover a round trip of a real
 * scene, typed reading of attributes, texts that can't be parsed, and handles used after their
 * parser is disposed. A missing node or attribute shows as a handle whose IsValid is false, which
 * is also how Copy finds the end of its loops.
 */
using System.Xml;
using System.Xml.Linq;
using Engine;
using RapidXml;

namespace Game.Tools.Tests;

public sealed class XmlTests
{
    [Fact]
    public void A_file_is_read_edited_written_and_read_again()
    {
        var original = XElement.Load(GameContent.Index.Find("CafeCorner", ContentKind.Scene)!);
        using var parser = new RapidXmlParser();
        parser.Load("\uFEFF" + original); // as some editors save it
        var copy = Copy(parser.FirstNode("Scene"));

        // Only elements and attributes can be asked for.
        original.DescendantNodes().Where(node => node is not XElement).Remove();
        Assert.True(XNode.DeepEquals(original, copy));

        var camera = copy.Element("Camera")!;
        // Quotes, angle brackets and the ampersand are escaped by ToString and must come back
        // unescaped.
        camera.SetAttributeValue("name", "猫的\"眼睛\" <&>");
        camera.AddAfterSelf(new XElement("Camera", new XAttribute("name", "second")));
        parser.Load(copy.ToString());
        var read = parser.FirstNode().FirstNode("Camera");
        Assert.Equal("猫的\"眼睛\" <&>", read.Attribute("name"));
        Assert.Equal("second", read.NextSibling("Camera").AttributeString("name"));
        // The one more is the second Camera. An empty name finds the root, as no name does.
        Assert.Equal(original.Elements().Count() + 1, parser.FirstNode("").GetChildNodeCount());
    }

    [Fact]
    public void Attributes_are_read_as_what_is_asked_for()
    {
        using var parser = new RapidXmlParser();
        parser.Load("""<cat age="7" tail="-2.5" home="True" far="-9000000000" all="18446744073709551615" most="4294967295" name="咪咪"/>""");
        var cat = parser.FirstNode();
        Assert.True(cat.HasAttribute("age") && !cat.HasAttribute("dog"));
        Assert.Equal(7, cat.AttributeInt("age"));
        Assert.Equal(7u, cat.AttributeUInt("age"));
        Assert.Equal(-2.5f, cat.AttributeFloat("tail"));
        Assert.True(cat.AttributeBool("home"));
        // A number other than zero counts as true. Text that is neither number nor truth value
        // gives 0 or false below, without an exception.
        Assert.True(cat.AttributeBool("age"));
        Assert.Equal(0, cat.AttributeInt("name"));
        Assert.False(cat.AttributeBool("name"));
        Assert.Equal(7, cat.FirstAttribute().GetInt());
        Assert.Equal(4294967295u, cat.FirstAttribute("most").GetUInt());
        Assert.Equal(-9000000000L, cat.FirstAttribute("far").GetInt64());
        Assert.Equal(ulong.MaxValue, cat.FirstAttribute("all").GetUInt64());
        Assert.Equal(-2.5f, cat.FirstAttribute("tail").GetFloat());
        Assert.Equal(-2.5, cat.FirstAttribute("tail").GetDouble());
        Assert.True(cat.FirstAttribute("home").GetBool());
        // The search by name starts at age and passes over the five attributes between.
        Assert.Equal("name", cat.FirstAttribute().NextAttribute("name").GetName());
        Assert.False(cat.FirstAttribute("name").NextAttribute().IsValid);
        Assert.Equal(7, cat.GetAttributeCount());

        nint Handle(string entry) => EntryPoints.Find(entry);

        // These readers are called by the name of their entry point, with the raw document and
        // node pointers, so the parser must still be alive here.
        Assert.All(["AttributeInt64", "AttributeUInt64", "AttributeDouble"], entry => Assert.NotEqual(0, Handle(entry)));
        Assert.Equal(-9000000000L, EntryPoints.Ask<long>("AttributeInt64", parser.NativeDocumentPtr, cat.NativeNodePtr, "far"));
        Assert.Equal(ulong.MaxValue, EntryPoints.Ask<ulong>("AttributeUInt64", parser.NativeDocumentPtr, cat.NativeNodePtr, "all"));
        Assert.Equal(-2.5, EntryPoints.Ask<double>("AttributeDouble", parser.NativeDocumentPtr, cat.NativeNodePtr, "tail"));
        Assert.Contains("Purr", Assert.Throws<NotSupportedException>(() => Handle("Purr")).Message);
    }

    [Theory]
    [InlineData("")]
    [InlineData("<cat><dog></cat>")]
    [InlineData("""<!DOCTYPE cat [<!ENTITY secret SYSTEM "file:///etc/hostname">]><cat name="&secret;"/>""")]
    public void A_broken_text_is_told_and_leaves_an_empty_document(string text)
    {
        var parser = new RapidXmlParser();
        string message = Assert.Throws<XmlException>(() => parser.Load(text)).Message;
        // The text of the exception is the one the document keeps as its last error, still
        // readable after the throw.
        Assert.Equal(EntryPoints.LastError(parser.NativeDocumentPtr), message);
        Assert.NotEqual(0, parser.NativeDocumentPtr);
        Assert.False(parser.FirstNode().IsValid);
        parser.Dispose();
        // A second Dispose must do no harm; the pointer is 0 from then on.
        parser.Dispose();
        Assert.Equal(0, parser.NativeDocumentPtr);
    }

    [Fact]
    public void What_outlives_its_document_finds_nothing()
    {
        var parser = new RapidXmlParser();
        parser.Load("""<cat name="a"><kitten/></cat>""");
        // Both handles are taken while the document lives, and must answer with empty values once
        // it is gone, just as default handles do.
        var cat = parser.FirstNode();
        var name = parser.FirstNode().FirstAttribute();
        parser.Dispose();
        Assert.Equal("", cat.GetName());
        Assert.Equal("", name.GetValue());
        Assert.Equal(0, cat.GetChildNodeCount());
        Assert.False(cat.FirstNode().IsValid);
        Assert.Equal("", default(NodeElement).GetName());
        Assert.False(default(NodeElement).IsValid);
        Assert.Equal("", default(NodeAttribute).GetValue());
    }

    /// <summary>
    /// Rebuilds a node depth first, with attributes and children in document order, because
    /// DeepEquals compares order too. Text isn't copied.
    /// </summary>
    private static XElement Copy(NodeElement from)
    {
        var copy = new XElement(from.GetName());
        for (var a = from.FirstAttribute(); a.IsValid; a = a.NextAttribute())
            copy.Add(new XAttribute(a.GetName(), a.GetValue()));
        for (var child = from.FirstNode(); child.IsValid; child = child.NextSibling())
            copy.Add(Copy(child));

        return copy;
    }
}
