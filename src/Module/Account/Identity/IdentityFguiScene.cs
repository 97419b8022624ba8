using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>A new member says who they are; the home opens afterwards. There is no way back from here.</summary>
public sealed class IdentityFguiScene(string package, string component) : BaseFguiKeltoScene(Noun)
{
    private const string Noun = "FirstIdentityScene";

    public static void Goto() => Goto("Identity", "Identity");

    /// <summary>With an edition's own form of the page. Whoever is being asked isn't asked again, but comes back to it.</summary>
    public static void Goto(string package, string component)
    {
        SceneManagement stack = SceneManagement.instance;
        if (stack.FindScene(Noun) is not { } open)
        {
            SceneManagement.Open(new IdentityFguiScene(package, component), AddScentType.Overlay);
        }
        else if (open != stack.getCurrentScene())
        {
            stack.ReturnTo(open);
        }
    }

    protected override BaseSceneFunction MakePage() => new IdentityFguiFunction(this, package, component);

    protected override ExitSceneFunction? MakeExit() => null;
}

public sealed class IdentityFguiFunction(BaseKeltoScene scene, string package, string component)
    : PageFunction(scene, package, component)
{
    private JsonArray identities = [];
    private string chosen = "";

    /// <summary>The identities have come, or another one was chosen.</summary>
    public event Action? OnChangedData;

    public int Count => identities.Count;

    public bool HasChosen => chosen.Length > 0;

    /// <summary>The identities didn't come; confirming asks for them again, since there is no way past this page.</summary>
    public bool HasFailed { get; private set; }

    public override void Init()
    {
        base.Init();
        Load();
    }

    /// <summary>How many identities there are, and the title of one.</summary>
    public (int Count, string Title) GetIdentityData(int index) => (Count, identities[index].TextOf("identityTitle"));

    public void SelectIdentity(int index)
    {
        chosen = identities[index].TextOf("identityId");
        OnChangedData?.Invoke();
    }

    public void Confirm()
    {
        if (HasFailed)
        {
            Load();
        }
        else if (HasChosen)
        {
            UserSystem.Instance.UpdateMemberInfo(new() { ["mbIdentity"] = chosen }, EditionHome.Open);
        }
    }

    private void Load()
    {
        HasFailed = false;
        UserSystem.Instance.GetAllIdentity(Take, _ => Take(null));
    }

    private void Take(JsonArray? list)
    {
        HasFailed = list is null;
        identities = list ?? [];
        OnChangedData?.Invoke();
    }

    public string GetProcedureName() => NewNetInterface.AppName;

    public void ChangeColor() => _uiAgent?.ChangeColor();
}
