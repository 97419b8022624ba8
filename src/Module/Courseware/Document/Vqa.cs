using System.Xml.Serialization;

namespace Kelto.Module.Courseware;

/// <summary>The file of a question.</summary>
[XmlRoot("library")]
public sealed class VqaRoot
{
    [XmlElement("Question")]
    public Vqa? vqa { get; set; }
}

/// <summary>A statement to be judged, or a question with options.</summary>
public sealed class Vqa
{
    private const int TrueOrFalse = 1;

    [XmlAttribute]
    public string id { get; set; } = "";

    [XmlAttribute]
    public string content { get; set; } = "";

    [XmlAttribute]
    public int type { get; set; }

    [XmlAttribute]
    public string picture { get; set; } = "";

    [XmlElement("Answer")]
    public List<Answer> answers { get; set; } = [];

    [XmlIgnore]
    public bool IsStatement => type == TrueOrFalse;

    /// <summary>The options to choose from; a statement's are always in the same order. None when the file makes no sense.</summary>
    public IReadOnlyList<Answer>? Options()
    {
        if (!IsStatement)
        {
            return answers.Count > 0 ? answers : null;
        }

        if (answers.Count != 1)
        {
            return null;
        }

        bool isTrue = answers[0].IsRight;
        return
        [
            new Answer { content = "Yes", isAnswer = isTrue ? "True" : "False" },
            new Answer { content = "No", isAnswer = isTrue ? "False" : "True" },
        ];
    }
}

public sealed class Answer
{
    [XmlAttribute]
    public string content { get; set; } = "";

    [XmlAttribute]
    public string picture { get; set; } = "";

    /// <summary>"True" marks a right option.</summary>
    [XmlAttribute]
    public string isAnswer { get; set; } = "";

    [XmlIgnore]
    public bool IsRight => isAnswer == "True";
}
