using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Takes the parts of an older view apart, away from the middle of the world, and back.</summary>
[InTemplates]
public sealed class boom : Component
{
    private bool isboom;

    public float num { get; set; } = 5;

    public void Boom() => Spread(true, num);

    public void ClearBoom() => Spread(false, 1 / num);

    private void Spread(bool isApart, float factor)
    {
        if (isboom == isApart || !Object.IsOnInTree)
        {
            return;
        }

        isboom = isApart;
        ModelControll? registry = ModelControll.instance;
        registry?.ApplyOnModels(registry.allModelData.Keys, part => part.Place.Position *= factor);
    }
}
