/*
 * Reads chapters of dialogue and lists of words from XML into tables. LoadChapters and LoadWords
 * hand a parser to LoadXml, which finds the source, reads it and turns malformed XML into a
 * reported problem and an empty table. The parsers are public and take plain text, so they also
 * work without a file, but then the caller has to handle the XmlException.
 */
using System.Globalization;
using System.Xml;
using System.Xml.Linq;
using ClientDefine.Editor;
using Engine;
using KVX.Define;
using QVFW;

namespace KVX;

// The dialogues of the stories and the lists of words, which are XML.
public partial class ResourceManager
{
    public EditorData<ChapterEditorProperty>? ChapterEdit { get; private set; }

    public EditorData<WordsEditorProperty>? WordsEdit { get; private set; }

    public void LoadChapters() => ChapterEdit = LoadXml(FileConstant.DialogueEditor, ParseChapterXML);

    /// <summary>Only a file in the working folder holds these lists: the content of the same name is another table.</summary>
    public void LoadWords() => WordsEdit = File.Exists(GetEditorFilePathName(FileConstant.WordsEditor.FILE_NAME))
        ? LoadXml(FileConstant.WordsEditor, ParseWordsXML)
        : new EditorData<WordsEditorProperty>();

    /// <summary>A chapter is found by its name.</summary>
    public static EditorData<ChapterEditorProperty> ParseChapterXML(string xml) =>
        new() { datas = [.. XmlUtil.GetXMLRootElement(xml).Elements("chapter").Select(ParseChapterXML_chapter)] };

    public static EditorData<WordsEditorProperty> ParseWordsXML(string xml) =>
        new() { datas = [.. XmlUtil.GetXMLRootElement(xml).Elements("Words").Select(ParseWordsXML_chapter)] };

    private static EditorData<T> LoadXml<T>(TableFile file, Func<string, EditorData<T>> parse)
    {
        // The source is settled before the try, so that the report can name the very file that was
        // read.
        string source = SourceOf(file.FILE_NAME, file.GAME_FILE_NAME);
        try
        {
            // The parsers build their lists in full before they return, so no parsing is left to
            // happen outside this try. Faults other than XmlException pass through to the caller.
            return parse(ReadEditorFile(source));
        }
        catch (XmlException fault)
        {
            TableReader.Report(new ContentProblem(source, fault.LineNumber, fault.Message));
            return new EditorData<T>();
        }
    }

    private static ChapterEditorProperty ParseChapterXML_chapter(XElement element)
    {
        var chapter = new ChapterEditorProperty();
        foreach (var part in element.Elements())
        {
            switch (part.Name.LocalName)
            {
                case "name":
                    // The name serves as the id too, so two chapters with the same name cannot be
                    // told apart by id.
                    chapter.id = chapter.name = part.Value;
                    break;
                case "dialogue":
                    // A second dialogue element replaces the first; the two are not joined.
                    chapter.dialogues = ParseChapterXML_dialogue(part);
                    break;
                default:
                    // Any other element becomes a label under its own tag name. If a tag occurs
                    // twice, the last one wins.
                    chapter.idLabelDic[part.Name.LocalName] = part.Value;
                    break;
            }
        }

        return chapter;
    }

    /// <summary>
    /// The blocks keep their order in the file. A missing role, emotion or sentence stays null,
    /// while an empty element gives an empty string. For uitype, a missing element gives 0, the
    /// text "3" gives 3, and text that is no whole number, or an empty element, gives -1.
    /// </summary>
    private static List<ChapterDialogue> ParseChapterXML_dialogue(XElement dialogue) =>
    [
        .. dialogue.Elements("block").Select(block => new ChapterDialogue
        {
            role_side = block.Element("role")?.Value,
            emotion = block.Element("emotion")?.Value,
            sentence = block.Element("sentence")?.Value,
            uitype = block.Element("uitype") is not { } type ? 0
                : int.TryParse(type.Value, CultureInfo.InvariantCulture, out int number) ? number
                : -1,
        }),
    ];

    /// <summary>
    /// Only the last word element of a list is read, and a list without one has no words. Missing
    /// ids, keys and values become empty strings here, not null.
    /// </summary>
    private static WordsEditorProperty ParseWordsXML_chapter(XElement element) => new()
    {
        id = element.Element("id")?.Value ?? "",
        words = element.Elements("word").LastOrDefault() is { } word ? ParseWordsXML_dialogue(word) : [],
    };

    private static List<KeyPair> ParseWordsXML_dialogue(XElement word) =>
    [
        .. word.Elements("block").Select(block => new KeyPair
        {
            key = block.Element("key")?.Value ?? "",
            value = block.Element("value")?.Value ?? "",
        }),
    ];
}
