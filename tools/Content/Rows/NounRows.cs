/*
 * Turns each line of nouns.tsv into a kevr_noun row, the full description of one scene that can be
 * opened. Add first has States decide which parts, areas and spots belong to the scene and how
 * each starts. The meshes among them then give the layer menus through Menus and the templates to
 * load through Templates, while Middle picks the parts at which the camera aims. States must
 * therefore be complete before the others run.
 */
using System.Globalization;
using Kelto.Content.Modelling;

namespace Kelto.Content;

/// <summary>Everything that can be opened: its parts and their states, its templates, its menus and its first view.</summary>
public static class NounRows
{
    /// <summary>
    /// The states column may also set other numbers; Menus counts all but Hidden as shown.
    /// </summary>
    private const int Shown = -1;
    private const int Hidden = 0;
    private const string OldCamera = """{"camera_pos":{"x":0,"y":0,"z":-4.5}}"""; // views pass over this form
    private const string Skeleton = "GuGeXiTong";

    public static void Write(string root, Body body, RowWriter rows)
    {
        foreach (Table.Row noun in Table.Read(Path.Combine(root, "content/rows/nouns.tsv")).Rows)
        {
            Add(noun, body, rows);
        }
    }

    /// <param name="noun">Written as in nouns.tsv.</param>
    public static void Add(Table.Row noun, Body body, RowWriter rows)
    {
        OrderedDictionary<string, int> states = States(body, noun);
        // Areas and spots are keys in the states as well, but only the body's meshes count for
        // menus and templates.
        BodyPart[] parts = [.. body.Meshes.Where(part => states.ContainsKey(part.Name))];
        (string menus, string layers, string start) = Menus(parts, states);
        // The order of the camera cases matters. Two numbers in "near" frame a region and win over
        // "below"; a single one is a distance and is not read for "below". Both are thousandths:
        // "0 1500" gives 0 and 1.5. With "near" empty, an empty "look" means a turn of 0.
        rows.Add("kevr_noun", new
        {
            id = rows.NextId("kevr_noun"),
            nounNo = noun["number"],
            nounName = noun["name"],
            nounType = "",
            sceneType = noun["scene"],
            camera_params = noun["look"] switch
            {
                "old" => OldCamera,
                _ when noun["near"].Split(' ') is [var middle, var height] => FirstView.OfRegion(
                    float.Parse(middle, CultureInfo.InvariantCulture) / 1000, float.Parse(height, CultureInfo.InvariantCulture) / 1000, noun.Number("look")),
                "below" => FirstView.FromBelow(Middle(body, noun)),
                _ when noun["near"].Length > 0 => FirstView.Of(Middle(body, noun), noun.Number("look"), noun.Number("near") / 1000f),
                var side => FirstView.Of(Middle(body, noun), side.Length == 0 ? 0 : noun.Number("look")),
            },
            camParentRot = noun["prefix"],
            camParentPos = "",
            cameraDistance = noun["icon"],
            submodelList = RowWriter.Json(states),
            secondLoad = Templates(parts, states, body.KnownTemplates(noun["templates"])),
            rm_list = menus,
            rm_layerlist_list = layers,
            layer_list = start,
            rm_repeat = "",
            collection_b = HasTimeline(body, noun) ? noun["number"] : "",
            business_list = "",
            function_type = "",
            split_data = "",
            label = "",
            is_delete = noun["deleted"] == "yes" ? "y" : "n",
            update_time = "",
        });
    }

    /// <summary>Muscles shown on the whole skeleton are what the view is about.</summary>
    public static BodyPart[] Middle(Body body, Table.Row noun)
    {
        // The aim column wins over the shown parts. The skeleton is then left out unless nothing
        // else is named, so "GuGeXiTong" alone still gives the view something to aim at.
        string shown = noun["aim"].Length > 0 ? noun["aim"] : noun["shown"];
        string[] about = [.. shown.Split(',').Where(name => name != Skeleton)];
        return [.. body.Expand(about.Length > 0 ? string.Join(",", about) : shown).Where(part => !part.IsRegion)];
    }

    /// <summary>A movement bears the number of the content that shows it, also where its template brings muscles.</summary>
    private static bool HasTimeline(Body body, Table.Row noun) =>
        body.EmptyTemplates.Contains(noun["number"]) || noun["templates"].Split(',', ':').Contains(noun["number"]);

    private static OrderedDictionary<string, int> States(Body body, Table.Row noun)
    {
        // The steps below build on each other: each looks at the keys that the earlier ones put
        // in, so moving one changes which areas and spots are found.
        OrderedDictionary<string, int> states = [];
        bool moves = noun["prefix"] == PlainRows.FigurePrefix;
        foreach (BodyPart part in moves ? PlainRows.Moving(body, noun["shown"]) : body.Expand(noun["shown"]))
        {
            states[part.Name] = Shown;
        }

        // Copied to an array first, because adding to the states while their keys are being read
        // would throw.
        foreach (BodyPart eye in body.EyesOf(states.Keys).ToArray())
        {
            states[eye.Name] = Shown;
        }

        // An area joins only if all parts it lies on are in the scene. Hidden parts are not yet in
        // at this point, so they do not bring their areas along.
        foreach (MadePart area in AreasOf(body, noun["scene"]).Where(area => area.On.All(states.ContainsKey)).ToArray())
        {
            states[area.Name] = Shown;
        }

        // Only adds: a part that is already shown stays shown, even if a hidden group contains it.
        foreach (BodyPart part in body.Expand(noun["hidden"]))
        {
            states.TryAdd(part.Name, Hidden);
        }

        if (noun["scene"].EndsWith("ALL_START_STOP", StringComparison.Ordinal))
        {
            // Runs after the hidden parts are in, so a muscle that starts hidden brings its spots
            // too.
            foreach (MadePart spot in MuscleEndRows.SpotsOf(body, states.ContainsKey).ToArray())
            {
                states[spot.Name] = Shown;
            }
        }

        // Comes last and overwrites, so a single part can be set apart from its group. Each pair
        // needs the form "name=number"; a name can stand for a group and can bring in parts not
        // mentioned before.
        foreach (string[] state in noun["states"].Split(',', StringSplitOptions.RemoveEmptyEntries).Select(pair => pair.Split('=')))
        {
            foreach (BodyPart part in body.Expand(state[0]))
            {
                states[part.Name] = int.Parse(state[1], CultureInfo.InvariantCulture);
            }
        }

        return states;
    }

    /// <summary>What can be tapped on the parts of a scene of landmarks.</summary>
    private static IEnumerable<MadePart> AreasOf(Body body, string scene)
    {
        // Textbook scenes use the same pick meshes as the others: "TEXTBOOK_ALL_BONE_SIGN" becomes
        // "BZ". Other scenes have no areas.
        string? type = scene.Replace("TEXTBOOK_", "") switch
        {
            "ALL_BONE_SIGN" => "BZ",
            "ALL_BONE_STRUCTRURE" => "JG",
            "ALL_BONE_Form" => "XT",
            "CLD" => "CLD",
            _ => null,
        };
        return type is null ? [] : body.Areas.Where(area => area.Template == LandmarkRows.TemplateOf(type));
    }

    /// <summary>Templates of what is seen at first, a colon, then those that can wait. What the row names goes where it says.</summary>
    private static string Templates(BodyPart[] parts, OrderedDictionary<string, int> states, string named)
    {
        // Splitting an empty text still yields one empty list, so own[0] exists even if the row
        // names no templates.
        string[][] own = [.. named.Split(':').Select(list => list.Split(',', StringSplitOptions.RemoveEmptyEntries))];
        string[] waiting = [.. own.Skip(1).SelectMany(list => list)];
        // One part with a state other than 0 or 4 is enough to load its template at first, unless
        // the row makes it wait. With A and C shown, B hidden and "D:C" named, the result is
        // "A,D:B,C".
        string[] first =
        [
            .. parts.Where(part => states[part.Name] is not (0 or 4)).Select(part => part.Template).Except(waiting).Except(own[0]), .. own[0],
        ];
        // Whatever is not loaded at first ends up here, so no template of a part is lost.
        string[] later = [.. parts.Select(part => part.Template).Union(waiting).Except(first)];
        return string.Join(",", first) + (later.Length > 0 ? ":" + string.Join(",", later) : "");
    }

    /// <summary>The layer menus of the parts, their layers, and the highest layer that is shown at first.</summary>
    private static (string Menus, string Layers, string Start) Menus(BodyPart[] parts, OrderedDictionary<string, int> states)
    {
        // Parts without a place in the layer menus drop out here.
        var places = parts.Select(part => (Place: LayerMenus.PlaceOf(part), IsShown: states[part.Name] != Hidden))
            .Where(part => part.Place is not null).Select(part => (part.Place!.Value.Menu, part.Place.Value.Layer, part.IsShown)).ToArray();
        // Follows the order of LayerMenus.All, not that of the parts.
        int[] menus = [.. LayerMenus.All.Select(menu => menu.Id).Where(id => places.Any(place => place.Menu == id))];
        // The three texts run in step, one entry per menu. Muscles in layer 1 shown and layer 3
        // hidden, with bones in layer 1 shown, give "3,1", "(1,3):(1)" and "1,1". A menu whose
        // parts are all hidden starts at 0.
        return (
            string.Join(",", menus),
            string.Join(":", menus.Select(id =>
                $"({string.Join(",", places.Where(place => place.Menu == id).Select(place => place.Layer).Distinct().Order())})")),
            string.Join(",", menus.Select(id =>
                places.Where(place => place.Menu == id && place.IsShown).Select(place => place.Layer).DefaultIfEmpty(0).Max())));
    }
}
