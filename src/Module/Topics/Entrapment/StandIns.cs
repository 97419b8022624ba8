namespace Kelto.Module;

[StandIn]
public sealed class KayaScene(string noun, PPTRkeyMode mode) : PendingScene(noun, mode);
