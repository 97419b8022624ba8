using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The older builder of the right menu.</summary>
public sealed class RightMenuControll : Component;

/// <summary>What an item of the right menu stands for.</summary>
public sealed class RightMenuData;
