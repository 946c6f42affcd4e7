/*
 * Gives the settings popup's controller a type to be bound by.
 */
using KestovarWords.Framework;

namespace KestovarWords.Settings;

public interface ISettingsPopupController : IPopupController;
