namespace Kelto.Module;

/// <summary>All that decides how a part looks at one moment.</summary>
internal readonly record struct PartLook(
    ModelVisibleType Visible, ModelSelectType Select, ModelTransType Transparency, ModelDyeType Dye, int Code);
