using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The older builder of the right menu.</summary>
[StandIn]
public sealed class RightMenuControll : Component;

/// <summary>What an item of the right menu stands for.</summary>
[StandIn]
public sealed class RightMenuData;
