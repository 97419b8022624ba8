namespace Kelto.Module;

[StandIn]
public sealed class KFAnimScene(string noun, PPTRkeyMode mode) : PendingScene(noun, mode);
