namespace Kelto.Module;

/// <summary>A view without a model, for scenes that only need its messages.</summary>
public sealed class NullModelView(BaseKeltoScene scene, string noun, int x, int y, int width, int height)
    : BaseModelView(scene, noun, FunctionID.ModelView_NULL, x, y, width, height, null, null);
