/*
 * Checks that ADDModelANDcollider fills the emptied models of a template within two frames, with
 * the names A and B and both parts switched off.
 */
using Kelto.Engine;

namespace Kelto.Module.Tests;

public sealed class TemplatePartsTests
{
    [Fact]
    public void A_template_can_list_its_parts_by_itself()
    {
        using var world = new World();
        SceneObject template = ModelStage.MakeTemplate(null, ("A", default), ("B", default));
        template.Get<TemplateData>()!.models = [];
        template.Add<ADDModelANDcollider>();
        world.Frame.RunMany(2);
        TemplateData data = template.Get<TemplateData>()!;
        Assert.Equal(["A", "B"], data.name);
        Assert.Equal([false, false], data.models.Select(part => part!.Object.IsOn));
    }
}
