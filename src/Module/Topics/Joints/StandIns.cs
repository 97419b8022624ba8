/*
 * Declares a GJYDModelView that just passes its arguments to PendingView.
 */
using System.Numerics;

namespace Kelto.Module;

[StandIn]
public sealed class GJYDModelView(BaseKeltoScene scene, string noun, FunctionID id, Vector3 place)
    : PendingView(scene, noun, id, place);
