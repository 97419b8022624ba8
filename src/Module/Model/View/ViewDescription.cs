using System.Drawing;
using System.Numerics;

namespace Kelto.Module;

/// <summary>
/// A view that is to be made: what it shows, where it stands and what it brings beside its content. Every constructor
/// of a view comes down to one, so a subclass whose constructors share steps can do them in a single place.
/// </summary>
public sealed class ViewDescription(
    BaseKeltoScene scene, FunctionID id, ViewContent content, Vector3 place = default,
    int x = 0, int y = 0, int width = 0, int height = 0,
    List<string>? additionalEmergencyList = null, List<string>? additionalHideModelList = null)
{
    public BaseKeltoScene Scene { get; } = scene;

    public FunctionID Id { get; } = id;

    public ViewContent Content { get; } = content;

    /// <summary>Where the view's node stands at first.</summary>
    public Vector3 Place { get; } = place;

    /// <summary>Pixels from the lower left; a view without size takes the whole screen.</summary>
    public RectangleF Window { get; } = new(x, y, Math.Max(width, 0), Math.Max(height, 0));

    /// <summary>Templates that are needed at once beside those of the content.</summary>
    public List<string> EmergencyAssets { get; } = additionalEmergencyList ?? [];

    /// <summary>Parts that belong to the view beside those of the content, hidden at first.</summary>
    public List<string> HiddenParts { get; } = additionalHideModelList ?? [];
}
