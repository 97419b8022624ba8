/*
 * Declares MyClassScene as a PendingPageScene that passes on its own name.
 */
namespace Kelto.Module;

[StandIn]
public sealed class MyClassScene() : PendingPageScene("MyClassScene");
