namespace Kelto.Module;

/// <summary>What a view shows, and where its content row comes from. The view may change that row.</summary>
public abstract record ViewContent
{
    /// <summary>The row names the templates that the view loads.</summary>
    public virtual bool HasLoadList => true;

    public abstract string NounIn(BaseKeltoScene scene);

    public abstract kevr_noun? RowIn(BaseKeltoScene scene);
}

/// <summary>Content by its number.</summary>
public sealed record NounContent(string Noun) : ViewContent
{
    public override string NounIn(BaseKeltoScene scene) => Noun;

    public override kevr_noun? RowIn(BaseKeltoScene scene) => scene.GetNounRow(Noun);
}

/// <summary>The row that the scene brought for its views.</summary>
public sealed record SceneContent : ViewContent
{
    public override string NounIn(BaseKeltoScene scene) => scene.tempNoun?.nounNo ?? "";

    public override kevr_noun? RowIn(BaseKeltoScene scene) => scene.tempNoun;
}

/// <summary>A saved mark. What has to be loaded follows from the states that it holds.</summary>
public sealed record MarkContent(MarkerEntity Mark, PPTRkeyMode Mode) : ViewContent
{
    public override bool HasLoadList => false;

    public override string NounIn(BaseKeltoScene scene) => Mark.nounNo ?? "";

    public override kevr_noun? RowIn(BaseKeltoScene scene) =>
        string.IsNullOrWhiteSpace(Mark.markData) ? Mark.KevrNoun : scene.GetNounRow(NounIn(scene));
}

/// <summary>Some parts of another view's content, copied from there or loaded.</summary>
public sealed record InheritedParts(BaseModelView Parent, bool AreLoaded, List<string> Names, string SceneType) : ViewContent
{
    public override bool HasLoadList => AreLoaded;

    public override string NounIn(BaseKeltoScene scene) => Parent.Noun;

    public override kevr_noun? RowIn(BaseKeltoScene scene)
    {
        if (scene.GetNounRow(Parent.Noun) is not { } row)
        {
            return null;
        }

        row.submodelList = PartCodes.Write(Names.Distinct().Select(name => (name, PartState.Shown)));
        row.sceneType = SceneType;
        return row;
    }
}

/// <summary>Some parts, loaded anew with a row of their own that starts as a copy of another view's.</summary>
public sealed record SeparateParts(BaseModelView? Parent, string Names, string SceneType) : ViewContent
{
    public override bool HasLoadList => false;

    public override string NounIn(BaseKeltoScene scene) => (Parent?.Noun ?? scene.SceneNoun) + "_Inherit";

    public override kevr_noun? RowIn(BaseKeltoScene scene)
    {
        kevr_noun? row = Parent is null ? new kevr_noun() : Parent._kevrNoun?.Copy();
        if (row is not null)
        {
            row.secondLoad = "";
            row.submodelList = Names.Contains(':')
                ? Names
                : string.Join(',', Names.Split(',').Select(name => $"{name}:{PartState.Shown}"));
            row.sceneType = SceneType;
        }

        return row;
    }
}
