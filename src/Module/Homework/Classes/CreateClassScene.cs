using System.Text.Json.Nodes;

namespace Kelto.Module.ClassModule;

/// <summary>The form for a new class; whoever opened it gets the class as the server has made it.</summary>
public sealed class CreateClassScene() : PickScene<JsonObject>(nameof(CreateClassScene))
{
    public static Task<JsonObject?> BuildAsync() => new CreateClassScene().Pick(AddScentType.Popup);

    protected override BaseSceneFunction MakePage() => new CreateClassFunction(this);
}

public sealed class CreateClassFunction(CreateClassScene scene)
    : PageFunction(scene, ClassPageFunction.Package, "CreateClass", FunctionID.CreateClassFunction)
{
    public void Finish(JsonObject? made) => scene.Finish(made);
}
