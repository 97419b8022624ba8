/*
 * Lets the user look through a list of schools or narrow it by name. When the page's resource is
 * built, it starts loading the list; Take keeps the answer in schools, fills the grouped list and
 * then runs Search. Search also runs on each change of the input, and switches between the grouped
 * list and the matches. Both work on the same schools field, which stays empty until the server
 * has answered.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.ClassModule;

public sealed class SchoolPickerFguiScene() : PickScene<JsonObject>("SchoolPickerFgui")
{
    protected override BaseSceneFunction MakePage() => new SchoolPickerFguiFunction(this);
}

public sealed class SchoolPickerFguiFunction(BaseKeltoScene scene) : PageFunction(scene, "SchoolPicker", "main");

/// <summary>All schools by their index letters, or those that match a search.</summary>
[CustomGComponent("SchoolPicker", "main")]
public sealed class SchoolPickerFgui : CustomGComponent
{
    [BindingPath]
    private readonly ComponentNavigationBar _navbar = null!;

    [BindingPath]
    private readonly style_search _searchInput = null!;

    [BindingPath]
    private readonly UiController _contentStyle = null!;

    [BindingPath]
    private readonly part_sort _partSort = null!;

    [BindingPath]
    private readonly part_search _partSearch = null!;

    /// <summary>
    /// Empty until Take has run, so text typed before then switches the view but finds nothing to
    /// filter.
    /// </summary>
    private JsonArray schools = [];

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _navbar.DoTopAdapter(TopAdapter.GetHeight());
        _navbar.OnBackClick.Set(SceneManagement.instance.RemoveScene);
        _searchInput.onChanged.Add(Search);
        new ServerContent(this, (done, failed) => HttpTool.HttpGetWithHeaderToken(NewNetInterface.Tarvonic.schoolList, done, failed), Take).Load();
    }

    private bool Take(JsonNode answer)
    {
        schools = answer.ListOf("schoolList");
        // Sections come in the order in which their "pre" first turns up: schools with B, A, B
        // give section B with two schools, then A with one. Each school is cloned because a JSON
        // node can have only one parent, and these still belong to the answer.
        _partSort.InitData(new JsonArray([.. schools.GroupBy(school => school.TextOf("pre"))
            .Select(section => new JsonObject { ["pre"] = section.Key, ["school"] = new JsonArray([.. section.Select(school => school!.DeepClone())]) })]));
        // Text may have been typed while the list was loading; this fills the matches for it.
        Search();
        return schools.Count > 0;
    }

    private void Search()
    {
        string key = _searchInput.text;
        _contentStyle.SelectedIndex = key.Length > 0 ? 1 : 0;
        // The match is ordinal, so upper and lower case differ.
        if (key.Length > 0 && schools.Count > 0)
        {
            _partSearch.InitData(new JsonObject
            {
                ["searchKey"] = key,
                ["result"] = new JsonArray([.. schools.Where(school => school.TextOf("schoolName").Contains(key, StringComparison.Ordinal))
                    .Select(school => school!.DeepClone())]),
            });
        }
    }
}

[CustomGComponent("SchoolPicker", "style_search")]
public sealed class style_search : GInput;
