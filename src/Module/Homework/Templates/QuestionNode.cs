using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>A tree of groups and questions that can be ticked and folded, shown in a flat list.</summary>
public sealed class QuestionNode
{
    private JsonNode? _data;
    private QuestionNode? _parent;
    private List<QuestionNode>? _children;
    private bool _selected;
    private string _name = "";

    public JsonNode? Data => _data;

    public string Name => _name;

    public bool Fold { get; set; }

    public IReadOnlyList<QuestionNode> Children => _children ?? (IReadOnlyList<QuestionNode>)[];

    public int ChildCount => _children?.Count ?? 0;

    public int IndexOfParent => _parent?._children!.IndexOf(this) ?? 0;

    /// <summary>-1 for the root, 0 for its groups, and so on.</summary>
    public int Layout => _parent is null ? -1 : _parent.Layout + 1;

    /// <summary>Set to another node, this one becomes its last child.</summary>
    public QuestionNode? Parent
    {
        get => _parent;
        set
        {
            if (_parent == value)
            {
                return;
            }

            _parent?._children!.Remove(this);
            _parent = value;
            if (value is not null)
            {
                (value._children ??= []).Add(this);
            }
        }
    }

    /// <summary>Spreads to all below; above, a node is selected when all its children are.</summary>
    public bool Selected
    {
        get => _selected;
        set
        {
            if (_selected == value)
            {
                return;
            }

            _selected = value;
            foreach (QuestionNode below in DeepChildren)
            {
                below._selected = value;
            }

            for (QuestionNode? above = _parent; above is not null; above = above._parent)
            {
                above._selected = above._children!.TrueForAll(static child => child._selected);
            }
        }
    }

    /// <summary>The rows of a list: what lies in a folded node is left out.</summary>
    public IEnumerable<QuestionNode> Flatten
    {
        get
        {
            if (_parent is not null)
            {
                yield return this;
            }

            if (Fold)
            {
                yield break;
            }

            foreach (QuestionNode row in Children.SelectMany(static child => child.Flatten))
            {
                yield return row;
            }
        }
    }

    public IEnumerable<QuestionNode> DeepChildren => Children.SelectMany(static child => child.DeepChildren.Prepend(child));

    /// <summary>Reads [{title, data [{title, …}]}], as the server describes templates and works.</summary>
    public static QuestionNode FromGroups(JsonArray groups)
    {
        var root = new QuestionNode();
        foreach (JsonNode? group in groups)
        {
            QuestionNode node = root.AddChild(group.TextOf("title"), null, false);
            foreach (JsonNode? question in group.ListOf("data"))
            {
                node.AddChild(question.TextOf("title"), question, false);
            }
        }

        return root;
    }

    public QuestionNode AddChild(string name, JsonNode? data, bool selected) =>
        new() { _name = name, _data = data, _selected = selected, Parent = this };

    public bool HasChild(string name) => _children?.Exists(child => child._name == name) == true;

    public void Remove() => Parent = null;

    public void MoveToTop()
    {
        if (_parent?._children is { } siblings)
        {
            siblings.Remove(this);
            siblings.Insert(0, this);
        }
    }
}
