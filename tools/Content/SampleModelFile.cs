using System.Runtime.CompilerServices;
using Kelto.Engine;
using Kelto.Module;

namespace Kelto.Content;

/// <summary>
/// The file on which the model-file tool can be tried: a left hip and thigh. The record says that it holds the hip bone as
/// a whole, but it has its three pieces.
/// </summary>
public static class SampleModelFile
{
    private const string Name = "YangBen";
    private const string Prefix = "YB_";
    private const string Source = "GG";

    private static readonly string[] parts = ["GuGu_L", "KuanGu_QiaGu_L", "KuanGu_ZuoGu_L", "KuanGu_ChiGu_L"];

    public static void Build(string root, string target)
    {
        // Templates name classes of this assembly, which is loaded only once somebody uses it.
        RuntimeHelpers.RunModuleConstructor(typeof(TemplateData).Module.ModuleHandle);
        Template bones = TemplateReader.Read(Source, File.ReadAllBytes(Path.Combine(target, "templates", Source + ".glb")));
        var sample = new TemplateNode { Name = Name };
        foreach (TemplateNode bone in parts.Select(part => bones.Root.Children.Single(bone => bone.Name == part)))
        {
            bone.Name = Prefix + bone.Name;
            sample.Add(bone);
        }

        sample.Components.Add(new TemplateComponent("TemplateData")
        {
            Fields =
            {
                ["name"] = sample.Children.Select(bone => bone.Name).ToList(),
                ["models"] = sample.Children.Select(bone => bone.Components.Find(component => component.Key == "Model")).ToList(),
            },
        });
        using FileStream file = File.Create(Path.Combine(target, "templates", Name + ".glb"));
        TemplateWriter.Write(sample, file);
    }
}
