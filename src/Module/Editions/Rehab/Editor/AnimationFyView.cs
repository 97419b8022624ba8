using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>What a plan is meant for: people, pose, equipment and difficulty.</summary>
[CustomGComponent("CustomPlan", "AnimationFyView")]
public sealed class AnimationFyView : CustomGComponent
{
    [BindingPath]
    private readonly SelectList people = null!;

    [BindingPath]
    private readonly SelectList pose = null!;

    [BindingPath]
    private readonly SelectList equip = null!;

    [BindingPath]
    private readonly SelectList difficulty = null!;

    private JsonArray fyData = [];

    /// <summary>The attributes with their options; unknown ones aren't shown.</summary>
    public JsonNode? data
    {
        set
        {
            fyData = value as JsonArray ?? [];
            foreach (JsonNode? category in fyData)
            {
                if (ListOf(category.TextOf("labelValue")) is { } list)
                {
                    list.data = category;
                }
            }
        }
    }

    /// <summary>The chosen options of each attribute, by its name; empty before the attributes have come.</summary>
    public JsonObject getSelectedData()
    {
        var chosen = new JsonObject();
        foreach (SelectList list in new[] { people, pose, equip, difficulty }.Where(list => list.data is not null))
        {
            chosen[list.data.TextOf("labelValue")] = list.Selected;
        }

        return chosen;
    }

    private SelectList? ListOf(string labelValue) => labelValue switch
    {
        "suit_crowds" => people,
        "pose" => pose,
        "equip" => equip,
        "difficulty" => difficulty,
        _ => null,
    };
}
