namespace Kelto.Module;

/// <summary>How one part looked before a step and after it.</summary>
internal sealed record PartChange(Model Part, PartLook Before, PartLook After);

/// <summary>How all parts of a view look at one moment.</summary>
internal sealed class ViewLooks
{
    private readonly Dictionary<Model, PartLook> looks;

    public ViewLooks(AnatomyModelView view)
    {
        looks = new Dictionary<Model, PartLook>(view.CurrentModelData.Count);
        foreach (Model part in view.CurrentModelData.Values)
        {
            looks[part] = part.Look;
        }
    }

    /// <summary>What has changed since.</summary>
    /// <param name="also">Parts that belong to the step even if it left them as they were.</param>
    public List<PartChange> Changes(IReadOnlySet<Model>? also = null)
    {
        var changes = new List<PartChange>();
        foreach ((Model part, PartLook before) in looks)
        {
            if (part.Look != before || also?.Contains(part) == true)
            {
                changes.Add(new PartChange(part, before, part.Look));
            }
        }

        return changes;
    }

    public void Expect(Model part, PartLook look) => looks[part] = look;

    /// <summary>Makes every part look as it is kept here.</summary>
    public void Restore()
    {
        foreach ((Model part, PartLook look) in looks)
        {
            if (part.Look != look && !part.IsGone)
            {
                part.Look = look;
            }
        }
    }
}
