/*
 * Checks how edits to models reach the model lists of the nouns and the log table, and how model
 * names are taken from paths and from file contents. The constructor swaps in small tables with
 * two nouns, N1 and N2. Apply sends a batch of operations to UpdateDataTools, and the tests then
 * read the lists back and query the log through Notes.
 */
using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>The content team's changes to the lists of models.</summary>
public sealed class ModelFileTests : IDisposable
{
    private readonly ModelStage stage = new();

    /// <summary>
    /// The stage field is initialised before this body runs, so the stage stands when kevr_noun is
    /// dropped and made anew with the columns used here.
    /// </summary>
    public ModelFileTests() => DBUtils._DBInstance.ExecuteSqls(
    [
        new SqlStatement("drop table kevr_noun"),
        new SqlStatement("create table kevr_noun (id integer primary key, nounNo text, nounName text, sceneType text, label text, submodelList text, is_delete text, update_time text)"),
        new SqlStatement("create table fbx_tool_models (fbx_name text, template_name text, model_name text, model_parent_name text, update_time text, is_delete text)"),
        new SqlStatement("create table update_data_logcat (noun_no text, add_model text, old_model text, new_model text, delete_model text, execute_sql text, mac_address text, update_time text)"),
        new SqlStatement("""insert into kevr_noun (nounNo, sceneType, submodelList, is_delete) values ('N1', 'MODELS', '{"X":1,"Y":-1}', 'n'), ('N2', 'PSJ', '{"X":1}', 'n')"""),
    ]);

    public void Dispose() => stage.Dispose();

    [Fact]
    public async Task Parts_take_the_place_of_a_model_and_each_change_is_noted()
    {
        // The split puts A where X stood, with X's value 1, and adds B at the end with the same
        // value, while Y keeps -1. Z is new to N1, and its state is stored as 0.
        Assert.Equal("", await Apply(
            new FbxToolModelOperaItem { ModelName = "X", DataOperaType = FbxToolModelOperaType.Split, SplitModelList = ["A", "B"] },
            new FbxToolModelOperaItem { ModelName = "Z", NounDefinitionList = [new FbxToolNounDefinition { NounNo = "N1", State = "默认隐藏" }] }));
        Assert.Equal("""{"A":1,"Y":-1,"B":1,"Z":0}""", UpdateDataTools.GetSubModelListOnRealTime("N1"));
        Assert.Equal("""{"X":1}""", UpdateDataTools.GetSubModelListOnRealTime("N2")); // its kind keeps its models
        Assert.Equal(["N1:A,B", "N1:默认隐藏"], Notes("select noun_no || ':' || new_model from update_data_logcat where noun_no is not null"));
        // The logged statement holds the list as it was after the split alone, without Z, so each
        // operation is noted with its own result and not with that of the whole batch.
        Assert.Contains(Notes("select execute_sql from update_data_logcat"), note => note.Contains("""'{"A":1,"Y":-1,"B":1}'"""));
    }

    [Fact]
    public async Task An_operation_that_lacks_its_state_changes_nothing_at_all()
    {
        // Deleting Y would be valid by itself, so Y would be gone if operations were stored one by
        // one. The missing State of the second one has to hold back the batch, list and log alike.
        string fault = await Apply(
            new FbxToolModelOperaItem { ModelName = "Y", DataOperaType = FbxToolModelOperaType.Delete },
            new FbxToolModelOperaItem { ModelName = "Z", NounDefinitionList = [new FbxToolNounDefinition { NounNo = "N1" }] });
        Assert.Contains("N1", fault);
        Assert.Equal("""{"X":1,"Y":-1}""", UpdateDataTools.GetSubModelListOnRealTime("N1"));
        Assert.Empty(Notes("select execute_sql from update_data_logcat"));
    }

    /// <summary>
    /// Path functions on Unix do not split at backslashes, so NameOf has to handle both separators
    /// on whichever system the test runs. A bare name comes back unchanged.
    /// </summary>
    [Theory]
    [InlineData(@"D:\models\Body.fbx", "Body")]
    [InlineData("/home/team/Body.glb", "Body")]
    [InlineData("Body", "Body")]
    public void Paths_of_every_system_name_their_file(string path, string name) => Assert.Equal(name, FBXToolTest.NameOf(path));

    /// <summary>
    /// A node counts if it refers to a mesh: Root and Light have none and are left out, Bone gives
    /// its own name, and the unnamed third node falls back to its mesh's name, Plate. The required
    /// extension does not stop the reading.
    /// </summary>
    [Theory]
    [InlineData("""{"extensionsRequired":["X_packed"],"meshes":[{"name":"Plate"}],"nodes":[{"name":"Root","children":[1,2]},{"name":"Bone","mesh":0},{"mesh":0}]}""", "Bone Plate")]
    [InlineData("""{"asset":{"version":"2.0"},"nodes":[{"name":"Light"}]}""", "")]
    public void A_file_of_any_program_tells_its_models(string file, string models) =>
        Assert.Equal(models, string.Join(' ', TemplateReader.SurfacesIn(System.Text.Encoding.UTF8.GetBytes(file))));

    /// <summary>
    /// The returned text is the fault; it is empty when the whole batch was applied.
    /// </summary>
    private static Task<string> Apply(params FbxToolModelOperaItem[] items) => UpdateDataTools.UpdateFbxToolRelationData("File", items);

    private static List<string> Notes(string query) => ContentRows.Read(row => row.Text(0), query);
}
