namespace KestovarWords.Ui;

public static class SpareTemplateInstantiators
{
    /// Whether InstantiateByDictionary would make anything of the name.
    public static bool SupportsTemplate(this TemplateInstantiatorBase instantiator, string name) => instantiator.TemplateDictionary?.Get(name) is not null;
}
