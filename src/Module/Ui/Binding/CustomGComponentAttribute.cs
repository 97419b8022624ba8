using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Names the packaged component that a class stands for; a class may stand for several.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true, Inherited = false)]
public sealed class CustomGComponentAttribute : Attribute
{
    public CustomGComponentAttribute(string componentUrl) => ComponentUrl = componentUrl;

    public CustomGComponentAttribute(string packageName, string componentName)
        : this($"ui://{packageName}/{componentName}")
    {
    }

    public string ComponentUrl { get; }

    /// <summary>Makes the toolkit create the marked classes for their components. Runs once, before the first page.</summary>
    public static void AutoRegisterCustomGComponent()
    {
        foreach (Type type in typeof(CustomGComponentAttribute).Assembly.GetTypes())
        {
            if (!type.IsSubclassOf(typeof(UiComponent)))
            {
                continue;
            }

            foreach (object mark in type.GetCustomAttributes(typeof(CustomGComponentAttribute), inherit: false))
            {
                string url = ((CustomGComponentAttribute)mark).ComponentUrl;
                if (url.Length > 0)
                {
                    UiPackage.SetClass(url, () => (UiComponent)Activator.CreateInstance(type, nonPublic: true)!);
                }
            }
        }
    }
}
