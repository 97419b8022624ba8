using System.Text.Json.Nodes;

namespace Kelto.Module.ClassModule;

/// <summary>The form for a new class; whoever opened it gets the class as the server has made it.</summary>
public sealed class CreateClassScene(Action? madeLate) : PickScene<JsonObject>(nameof(CreateClassScene))
{
    /// <param name="madeLate">The class was made after the user had left the form.</param>
    public static Task<JsonObject?> BuildAsync(Action? madeLate = null) => new CreateClassScene(madeLate).Pick(AddScentType.Popup);

    public void Made(JsonObject info)
    {
        if (IsOpen)
        {
            Finish(info);
        }
        else
        {
            madeLate?.Invoke();
        }
    }

    protected override BaseSceneFunction MakePage() => new CreateClassFunction(this);
}

public sealed class CreateClassFunction(CreateClassScene scene)
    : PageFunction(scene, ClassPageFunction.Package, "CreateClass", FunctionID.CreateClassFunction)
{
    public void Made(JsonObject info) => scene.Made(info);
}
