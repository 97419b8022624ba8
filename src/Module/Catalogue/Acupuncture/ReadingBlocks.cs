using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Builds a text out of its blocks: paragraphs, headings, lists of acupoints, questions.</summary>
/// <param name="list">Each block becomes a child of it, or several.</param>
/// <param name="search">Looks for an acupoint that has a page of its own.</param>
internal sealed class ReadingBlocks(UiComponent list, Action<string> search)
{
    private const char Colon = '：';

    public void Add(JsonArray blocks, bool isNested = false)
    {
        foreach (JsonNode? block in blocks)
        {
            string content = block.TextOf("content");
            switch (block.TextOf("type"))
            {
                case "p":
                    Add("Title", content);
                    break;
                case "h2":
                    Add("TitleH2", content).SetControllerIndex("level", isNested ? 1 : 0);
                    Add(block.ListOf("children"), isNested: true);
                    break;
                case "ul":
                    AddNames(content, block.TextOf("supportJumpContent"));
                    break;
                case "radioArray":
                    Add("TitleP", content);
                    foreach (JsonNode? option in block.ListOf("children"))
                    {
                        Add("TitleBtnUl", option.TextOf("content"));
                    }

                    break;
            }
        }
    }

    private UiComponent Add(string component, string text)
    {
        var part = (UiComponent)UiPackage.Create("Chapter", component)!;
        part.Text = text;
        list.AddChild(part);
        return part;
    }

    /// <summary>Words after a lead-in. Without any that can be searched they stay one text.</summary>
    private void AddNames(string content, string searchable)
    {
        int end = content.IndexOf(Colon) + 1;
        string names = content[end..];
        UiComponent part = Add("TitleUl", content[..end]);
        if (StringUtils.isNull(searchable))
        {
            part.GetChild("content")!.Text = names;
            return;
        }

        var buttons = (UiList)part.GetChild("list")!;
        foreach (string name in names.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var button = (UiComponent)buttons.AddItemFromPool()!;
            button.Text = name;
            bool isKnown = searchable.Contains(name, StringComparison.Ordinal);
            button.SetControllerIndex("blank", isKnown ? 0 : 1);
            button.OnClick.Set(isKnown ? () => search(name) : null);
        }
    }
}
