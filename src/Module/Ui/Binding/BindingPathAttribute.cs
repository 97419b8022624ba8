/*
 * Fills marked fields of an object from the children and controllers of a toolkit component.
 * AutoBindPath takes the marked fields of the object's type and sends each down one of three ways,
 * chosen by the field's type: a controller, a toolkit object, or a wrapper class that is created
 * and handed the child through its Awake method. The custom component classes call it while they
 * are constructed, passing themselves as both target and source.
 */
using System.Collections.Concurrent;
using System.Reflection;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Marks a field that stands for a child or controller of a component; without a path the field's own name is sought.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class BindingPathAttribute(string path = "") : Attribute
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
    /// <summary>
    /// Reflection runs once per concrete type and the result is shared by its instances. The name
    /// is already settled here: the mark's path, or else the field's name, where a backing field
    /// such as &lt;Row&gt;k__BackingField is sought as Row.
    /// </summary>
    private static readonly ConcurrentDictionary<Type, (FieldInfo Field, string Name)[]> marked = new();

    public string Path { get; } = path;

    /// <summary>Fills the marked fields of an object. What is missing or of another kind is one error line; nothing is thrown.</summary>
    public static void AutoBindPath(object target, UiComponent source)
    {
        string owner = target.GetType().FullName!;
        foreach ((FieldInfo field, string name) in marked.GetOrAdd(target.GetType(), FindMarked))
        {
            // Tested before the child lookup, since controllers are found by GetController and
            // would otherwise be reported as missing children.
            if (field.FieldType == typeof(UiController))
            {
                BindController(target, source, field, name);
            }
            else if (source.GetChild(name) is not { } child)
            {
                Log.Error($"组件({owner})初始化失败 : 内部组件({name})寻址失败");
            }
            else if (typeof(UiObject).IsAssignableFrom(field.FieldType))
            {
                BindChild(target, field, name, child);
            }
            else
            {
                BindWrapper(target, field, name, child);
            }
        }
    }

    /// <summary>Also the private fields of the classes above, which a type doesn't count among its own.</summary>
    private static (FieldInfo Field, string Name)[] FindMarked(Type type) =>
    [
        .. from owner in WithBases(type)
           from field in owner.GetFields(Own | BindingFlags.DeclaredOnly)
           let mark = field.GetCustomAttribute<BindingPathAttribute>()
           where mark is not null
           select (field, mark.Path.Length > 0 ? mark.Path : PlainName(field)),
    ];

    /// <summary>
    /// Goes from the concrete type upwards and stops before UiComponent; a target outside that line
    /// is walked up to object.
    /// </summary>
    private static IEnumerable<Type> WithBases(Type type)
    {
        for (Type? at = type; at is not null && at != typeof(UiComponent); at = at.BaseType)
        {
            yield return at;
        }
    }

    /// <summary>The field behind a property is named after the property.</summary>
    private static string PlainName(FieldInfo field) =>
        field.Name.StartsWith('<') ? field.Name[1..field.Name.IndexOf('>')] : field.Name;

    private static void BindController(object target, UiComponent source, FieldInfo field, string name)
    {
        UiController? controller = source.GetController(name);
        if (controller is null)
        {
            Log.Error($"组件({target.GetType().FullName})初始化失败 : 控制器({name})寻址失败");
        }

        // Also runs after a failed search, so the field is then set to null; a child that is
        // missing or of the wrong kind leaves its field as it was.
        field.SetValue(target, controller);
    }

    private static void BindChild(object target, FieldInfo field, string name, UiObject child)
    {
        if (field.FieldType.IsInstanceOfType(child))
        {
            field.SetValue(target, child);
            return;
        }

        string reason = $"{child.GetType().Name} is no {field.FieldType.Name}";
        Log.Error($"组件({target.GetType().FullName})初始化失败 : 内部组件({name})类型({field.FieldType})定义错误 {child.GetType()} : {reason}");
    }

    private static void BindWrapper(object target, FieldInfo field, string name, UiObject child)
    {
        // Own includes non-public methods, so a wrapper may keep Awake private.
        MethodInfo? awake = field.FieldType.GetMethod("Awake", Own);
        if (awake is null)
        {
            Log.Error("未找到 Awake 方法。");
            return;
        }

        ParameterInfo[] parameters = awake.GetParameters();
        // Awake must take exactly one parameter that accepts this child; checked before the
        // wrapper is made, so a mismatch leaves the field untouched.
        if (parameters.Length != 1 || !parameters[0].ParameterType.IsInstanceOfType(child))
        {
            Log.Error($" ({name})组件类型（{child.GetType()}） 不符合预期");
            return;
        }

        // The wrapper needs a constructor without parameters, which may be private. The field is
        // set only after Awake has returned.
        object wrapper = Activator.CreateInstance(field.FieldType, nonPublic: true)!;
        awake.Invoke(wrapper, [child]);
        field.SetValue(target, wrapper);
    }
}
