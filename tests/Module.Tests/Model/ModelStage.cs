/*
 * Builds the world in which the model tests run, without a window. The constructor sets up the
 * world, the services, the tables, the camera and a scene whose row exists only in memory until
 * SaveRow writes it. RunView makes a view and passes it to Run, which registers the part names,
 * hangs a template of cubes under the view and takes it through its loading states; Start does the
 * same for a single function. Disposing the stage disposes the world, so views and parts must not
 * be used after that.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>A world without a window that holds what a model view needs: services, camera, background and a small database.</summary>
internal sealed class ModelStage : IDisposable
{
    /// <summary>
    /// The order matters: the world comes first because MakeTables asks World.Current for its
    /// writable folder, and PublicData must be added before DefinePath is called on its instance.
    /// The scene is made last, when services, tables and camera are there.
    /// </summary>
    public ModelStage(string sceneType = "MODELS", string submodelList = "{}")
    {
        // The screen size fixes the pixel coordinates that Over returns and the selection tests
        // tap on.
        World = new World(new WorldOptions { ScreenWidth = 1920, ScreenHeight = 1080 });
        var global = new SceneObject("Global");
        Tick.Initialize(global);
        SystemManager.Initialize(global);
        EventController.Instance.Enter();
        var services = new SceneObject("Services");
        services.Add<PublicData>();
        services.Add<SceneManagement>();
        services.Add<EngineMessageManager>();
        services.Add<ModelControll>();
        services.Add<ModelClickController>();
        services.Add<BoxControll>();
        services.Add<LoadTemplate>().modelParent = new SceneObject("ModelParent");
        PublicData.instance.DefinePath();
        MakeTables();
        MakeCamera();
        Scene = new BaseKeltoScene(new kevr_noun
        {
            nounNo = "TEST", nounName = "Test", sceneType = sceneType, submodelList = submodelList, is_delete = "n",
            camera_params = """
                {"parent_pos":{"x":0,"y":0,"z":-4.5},"parent_rot":{"x":0,"y":0,"z":0},"parent_scale":{"x":1,"y":1,"z":1},"child_pos":{"x":0,"y":0,"z":-4.5}}
                """,
        });
    }

    public World World { get; }

    public BaseKeltoScene Scene { get; }

    public static Camera Camera => Camera.Main!;

    /// <summary>
    /// Equals the parent_pos in the scene's camera_params, so a view made here stands where the
    /// content's own row puts it.
    /// </summary>
    public static Vector3 At => new(0, 0, -4.5f);

    /// <summary>Lets the scene's content be found by its number.</summary>
    public void SaveRow()
    {
        // The values fill the question marks in order, so both lists must change together. The id
        // column is not set.
        kevr_noun row = Scene.tempNoun!;
        DBUtils._DBInstance.ExecuteSqls([new SqlStatement(
            "insert into kevr_noun (nounNo, sceneType, submodelList, secondLoad, is_delete, camera_params) values (?, ?, ?, '', 'n', ?)",
            row.nounNo, row.sceneType, row.submodelList, row.camera_params)]);
    }

    /// <summary>A view of cubes, one for each name, and its functions, all running.</summary>
    public AnatomyModelView RunView(params (string Name, Vector3 Place)[] parts)
    {
        var view = new AnatomyModelView(Scene, FunctionID.ModelView_Anatomy, At);
        Run(view, parts);
        return view;
    }

    /// <summary>
    /// Also serves views that a test has built itself, such as one restored from a mark. The view
    /// must be fresh, with its ModelOperatorHandle already made by its constructor.
    /// </summary>
    public void Run(AnatomyModelView view, params (string Name, Vector3 Place)[] parts)
    {
        foreach ((string name, _) in parts)
        {
            // TryAdd keeps a state that is already there, from a mark or set by the test; only new
            // names start at -1, which is shown with the normal look.
            view._CurrentModelData.TryAdd(name, -1);
        }

        // The names must be registered by now, because a part whose name the view doesn't know is
        // switched off when its template is shown.
        view.ShowModelbyAsset(MakeTemplate(view.ModelOperatorHandle!.modelParent, parts));
        view.EnterState(ModelViewState.Init);
        view.SetAssetLoadedFlag();
        view.UpdateDisplayModelsListInformation();
    }

    /// <summary>
    /// Takes a function through its states in order and opens it only after the loaded flag is set.
    /// The view it belongs to should be running already.
    /// </summary>
    public static void Start(BaseModelFunction function)
    {
        function.EnterState(FunctionState.Init);
        function.EnterState(FunctionState.UIInstance);
        function.EnterState(FunctionState.UIInstanceAfter);
        function.SetAssetLoadedFlag();
        function.Open();
    }

    /// <summary>
    /// All cubes of one template share a mesh and three materials. Without a parent the template
    /// stands alone, which the tests of single parts use.
    /// </summary>
    public static SceneObject MakeTemplate(SceneObject? parent, params (string Name, Vector3 Place)[] parts)
    {
        var root = new SceneObject("T(Clone)", parent);
        Mesh cube = Cube(0.1f);
        // The names N, T and H mark the normal, translucent and highlight looks, so a test can
        // tell a part's look from its material's name.
        Material[] looks = [.. new[] { "N", "T", "H" }.Select(name => new Material("Standard") { Name = name })];
        var models = new List<Model>();
        foreach ((string name, Vector3 place) in parts)
        {
            var thing = new SceneObject(name, root);
            thing.Place.LocalPosition = place;
            thing.Add(new MeshHolder { Mesh = cube });
            thing.Add(new MeshRenderer { Materials = [looks[0]] });
            thing.Add<MeshCollider>();
            models.Add((Model)thing.Add(new Model { normalMat = looks[0], translucentMat = looks[1], highlightMat = looks[2] }));
        }

        // Names and models are parallel arrays: both follow the order of parts, so an index means
        // the same part in each.
        root.Add(new TemplateData { name = [.. parts.Select(part => part.Name)], models = [.. models] });
        return root;
    }

    /// <summary>
    /// The argument is half the edge length and the cube is centred on its origin, so 0.1 gives an
    /// edge of 0.2.
    /// </summary>
    public static Mesh Cube(float half)
    {
        // The three low bits of the index choose the signs of x, y and z. Corner 5 is binary 101,
        // so with 0.1 it lies at (0.1, -0.1, 0.1).
        Vector3[] corners = [.. Enumerable.Range(0, 8).Select(i => new Vector3(
            (i & 1) == 0 ? -half : half, (i & 2) == 0 ? -half : half, (i & 4) == 0 ? -half : half))];
        int[] triangles =
        [
            0, 2, 1, 1, 2, 3, 4, 5, 6, 5, 7, 6, 0, 1, 4, 1, 5, 4, 2, 6, 3, 3, 6, 7, 0, 4, 2, 2, 4, 6, 1, 3, 5, 3, 7, 5,
        ];
        var mesh = new Mesh { Positions = corners, Triangles = triangles };
        for (int i = 0; i < triangles.Length; i += 3)
        {
            (Vector3 a, Vector3 b, Vector3 c) = (corners[triangles[i]], corners[triangles[i + 1]], corners[triangles[i + 2]]);
            // As the cube surrounds the origin, corner a itself points outwards, and a negative
            // product means that the triangle faces in. For corners 0, 2, 1 and a half of 0.1 the
            // cross product is (0, 0, -0.04) and a.Z is -0.1, which gives 0.004, so the triangle
            // is kept. This works only for a shape around its own origin.
            if (Vector3.Dot(Vector3.Cross(b - a, c - a), a) < 0)
            {
                (triangles[i + 1], triangles[i + 2]) = (triangles[i + 2], triangles[i + 1]); // fronts look outwards
            }
        }

        mesh.RecalculateNormals();
        return mesh;
    }

    /// <summary>The screen point over a world point.</summary>
    public static Vector3 Over(Vector3 worldPoint) => Camera.ToScreen(worldPoint) with { Z = 0 };

    public void Dispose() => World.Dispose();

    private static void MakeCamera()
    {
        var eye = new SceneObject("Main Camera") { Tag = "MainCamera" };
        // The half turn about Y makes the camera look along negative Z, where the models at -4.5
        // and the background at -2500 lie. It also puts positive X on the left of the screen.
        eye.Place.LocalEuler = new Vector3(0, 180, 0);
        eye.Add<Camera>();
        var ground = new SceneObject("BG") { Tag = "BG" };
        ground.Place.LocalPosition = new Vector3(0, 0, -2500);
        ground.Add(new BoxCollider { Size = new Vector3(9000, 9000, 0.1f) });
    }

    private static void MakeTables()
    {
        // Each entry is pasted behind "create table", so it must be a valid name with its column
        // list. Tests that insert without naming columns, as for kevr_submode_parent, also rely on
        // the column order.
        string[] tables =
        [
            "kevr_submodel(sm_name, sm_ch_name, sm_en_name, sm_description, partion_name, rm_id, position, parent)",
            "kevr_submode_parent(parent, parent_ch_name, model_list)",
            "kevr_template(template_name, model_name)",
            "kevr_file_download(id, ref_name, file_name, file_type, down_url, platform, local_dic, file_size, version_no, update_time)",
            "kevr_noun(id, nounNo, sceneType, submodelList, secondLoad, is_delete, camera_params)",
            "kevr_noun_relation(id, nounNo, relationNo, nounName, sceneType)",
        ];
        // The path must be set before the first statement runs. The file lies in the writable
        // folder of the current world.
        DBUtils._DBInstance.SetDbPath(Path.Combine(World.Current.Folders.Writable, "test.db"));
        DBUtils._DBInstance.ExecuteSqls(tables.Select(table => new SqlStatement("create table " + table)));
    }
}
